declare module '@/platform/bus' {
  interface AppEvents {
    /** What was last searched for among the results. */
    searchValue: string
    /** The id of a template that was downloaded. */
    updateDownloadNum: number | string
  }
}

export {}

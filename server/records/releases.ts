/** A newer app that the service offers to phones. */
export interface Release {
  version: string
  /** 1 asks the user first, 2 does not. */
  update_type: number
  release_date: string
  release_content: string
  downloadurl: string
}

declare module '../firm.ts' {
  interface Firm {
    releases: Release[]
  }
}

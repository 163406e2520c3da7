import type { Component } from 'vue'
import type { FileRecord } from '@/api/upload'

/**
 * What a tab of the case page may offer it. A tab gets the case in its property `data` and loads its rows when it is
 * built; a list grows by its own `list-end`.
 */
export interface CaseTab {
  /** Reloads from page one; runs whenever the page shows again. */
  resetPageToOne?(): unknown
  /** The same for files, which keep their folder. */
  filterChange?(): unknown
  /** Takes what the user has picked in the WeChat companion. */
  addFile?: { handleWxFileSuccess(files: FileRecord[]): void } | null
}

interface CaseTabEntry {
  key: string
  label: string
  /** In `tabs/`. */
  file?: string
}

/** Its panel belongs to the page itself. */
export const overview: CaseTabEntry = { key: 'overview', label: '概述' }
const dynamic: CaseTabEntry = { key: 'dynamic', label: '动态', file: 'case-dynamic-list' }

/** By the server's keys. */
const table: Record<string, CaseTabEntry> = {
  overview,
  relatedDoc: { key: 'relatedDoc', label: '文件', file: 'related-doc' },
  vip_right: { key: 'vipRight', label: '权益', file: 'vip-right' },
  vip_task: { key: 'vipTask', label: '服务', file: 'vip-task' },
  lawsuit: { key: 'lawsuit', label: '诉讼', file: 'lawsuit-list' },
  program: { key: 'program', label: '进程', file: 'program-page' },
  testimony: { key: 'testimony', label: '证据', file: 'testimony-list' },
  finance: { key: 'finance', label: '财务', file: 'finance-info' },
  protect: { key: 'protect', label: '时效', file: 'protect-list' },
  project_task: { key: 'projectTask', label: '进程', file: 'project-task' },
}

/** All tabs of a case in their order. The activity has the second place among the server's. */
export function caseTabs(keys: string[] | null): CaseTabEntry[] {
  if (!keys) return []
  const [first, ...others] = keys
    .filter((key) => key !== 'member')
    .map((key): CaseTabEntry | undefined => table[key])
  return [first, dynamic, ...others].filter((entry) => entry !== undefined)
}

const files = import.meta.glob<{ default: Component }>('./tabs/*.vue')

export const tabLoaders = new Map(
  [dynamic, ...Object.values(table)].map(({ key, file }) => [key, files[`./tabs/${file}.vue`]]),
)

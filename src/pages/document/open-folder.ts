import type { FolderRef } from '@/api/library-record'
import { pageUrl } from '@/platform/pages'

/** The page of a folder; an entry's further fields stay behind. */
export const folderUrl = ({ id, filename, relate_type, relate_id }: FolderRef) =>
  pageUrl('/pages/document/folder', { id, filename, relate_type, relate_id })

import type { FileRecord } from './upload'

/** Leads to a folder of a document library. */
export interface FolderRef {
  /** The root of a case's documents has the case id negated. */
  id: number
  filename: string
  /** 4 for the library of a case or project, whose id `relate_id` is. */
  relate_type: number
  relate_id: number
}

/** A file or folder of a document library. */
export interface DocItem extends FileRecord {
  /** 1 for a folder. */
  is_dir: number
  child_folder_count: number
  child_file_count: number
  category_name: string
  /** How far the file's seal is. */
  status_text: string
  relate_type: number
  relate_id: number
  /** The folder that holds it, which search results tell. */
  pid: number
  pname?: string
  p_filename: string
  p_relate_type: number
}

export interface FolderContent {
  total: number
  rows: DocItem[]
  /** The way from the library's root down to the folder. */
  title_list: FolderRef[]
}

/** How a list of documents is ordered. */
export interface SortChoice {
  id: 'filename' | 'status' | 'filesize' | 'createtime'
  name: string
  sort: 'asc' | 'desc'
  text: string
}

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

/** What the user may do with an entry now; a missing flag means no. */
export type DocButtonOption = Partial<
  Record<
    | 'download'
    | 'attachment_share'
    | 'rename'
    | 'copy'
    | 'move'
    | 'del'
    | 'delete'
    | 'stamp'
    | 'cancel'
    | 'cancel_stamp'
    | 'show_password'
    | 'electronic_seal'
    | 'continue_electronic'
    | 'cancel_electronic'
    | 'cancel_electronic_third'
    | 'electronic_detail'
    | 'urge_electronic',
    boolean
  >
>

/** How far a file's seal is. */
interface SealState {
  /** 11 while somebody decides on it, 12 once that is agreed to. */
  status: number
  status_text: string
  /** 1 electronic, 2 on paper. */
  stamp_type?: number
  /** 2 or 11 once the sealing has begun. */
  stamp_status?: number
  /** 2 when nothing is left to do. */
  archive_status?: number
  /** Whether a seal on paper can be an electronic one instead. */
  electronic_sign?: boolean
  approve_id?: number
  approve_type?: string
  approve_type_full_text?: string
}

/** A file or folder of a document library. */
export interface DocItem extends FileRecord, SealState {
  /** 1 for a folder. */
  is_dir: number
  child_folder_count: number
  child_file_count: number
  category_name: string
  createtime?: number
  relate_type: number
  relate_id: number
  /** The folder that holds it, which search results tell. */
  pid: number
  pname?: string
  p_filename: string
  /** That folder with its case, since most cases have folders of the same names. */
  place?: string
  p_relate_type: number
  /** The tops of the libraries have none. */
  button_option?: DocButtonOption
}

export interface FolderContent {
  total: number
  rows: DocItem[]
  /** The way from the library's root down to the folder. */
  title_list: FolderRef[]
}

/** Likewise, as the library's own pages read it. */
export interface LibraryContent {
  total: number
  rows: DocItem[]
  file_url: { pid: number; name: string; relate_type: number; relate_id?: number }[]
  button_option: { add?: boolean }
}

export interface EntryInfo {
  is_dir: number
  son_dir_count: number
  son_file_count: number
  create_time_text: string
  category_name: string
  status_text: string
  filesize: number
  /** The folder that holds it. */
  pid: number
  pname: string
  p_relate_type: number
  relate_id: number
}

/** How a list of documents is ordered. */
export interface SortChoice {
  id: string
  name: string
  /** Missing until one was chosen. */
  sort?: 'asc' | 'desc'
  /** What the direction is called, where it is told. */
  text?: string
}

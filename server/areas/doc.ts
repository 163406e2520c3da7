/*
 * Answers the calls that browse the document libraries, upload into them, add and delete folders,
 * and pack chosen entries into an archive. Handlers turn the ids of a request into folders or
 * entries for the calling person and leave the changes themselves to the library rules. Listing
 * does the most work here: it picks the folders to look in, lets find collect matches, and hands
 * these to listed together with libraries whose own name matches.
 */
import { refuse } from '../answer.ts'
import { records, rowOf, searched, textOf, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import { archive } from '../rules/archives.ts'
import { freeName, removeEntries } from '../rules/library-changes.ts'
import { entryFor, listed, pathTo, topRow } from '../rules/library-rows.ts'
import {
  addEntry,
  addFiles,
  contentOf,
  folderToFill,
  openFolder,
  topsOf,
  type Folder,
} from '../rules/library.ts'
import { docTypeName } from '../rules/program.ts'

/** Files that were given a document type as they were uploaded. */
const typedFiles = (firm: Firm, given: unknown) =>
  records(given).map(({ id, category_id }) => ({
    file: rowOf(firm.files, id),
    category_name: docTypeName(firm, Number(category_id)),
  }))

/** Stands for all libraries together. */
const everywhere = -1

/** Everything below some folders that has the text in its name, or without a text what they hold themselves. */
function find(folders: Folder[], text: string, isSearch: boolean) {
  // The entries form a flat list in which pid names the parent, so a folder's direct children are
  // those whose pid equals its id.
  return folders.flatMap(({ id, entries, owner }) => {
    const found = isSearch
      ? searched(contentOf({ entries }, id), text, ({ filename }) => [filename])
      : entries.filter(({ pid }) => pid === id)
    // One result can mix several libraries, so each match carries the entries and owner it came
    // from.
    return found.map((entry) => ({ entry, entries, owner }))
  })
}

/**
 * upload_my_doc asks for its folder by the negated relate_id, so 12 becomes folder -12, while
 * upload_doc_app passes pid unchanged.
 */
export const calls: Calls = {
  /** The libraries, one folder, or what is found by its name. */
  '/api/doc/get_my_list_for_app'(body, { firm, me }) {
    const { pid = everywhere, search, page } = body
    const text = textOf(search)
    // Number lets a pid of "-1" sent as text count like a missing one.
    const isWhole = Number(pid) === everywhere
    // Who only looks for a folder's content may send an empty text along.
    const isSearch = Boolean(text) || (search !== undefined && body.pid === undefined)
    // Without pid and search, the answer ends here with the bare libraries. Without pid but with
    // search '', it goes on as a search.
    if (isWhole && !isSearch) {
      const rows = topsOf(firm, me).map(topRow)
      return { total: rows.length, rows, file_url: [], button_option: { add: false } }
    }
    const folders = isWhole ? topsOf(firm, me) : [openFolder(firm, me, pid)]
    // A non-zero is_file leaves folders alone in the result; 0 or a missing value keeps files too,
    // because NaN is falsy.
    const found = find(folders, text, isSearch).filter(({ entry }) => entry.is_dir || !Number(body.is_file))
    // find looks below the folders, so the libraries' own names are matched separately.
    const tops = isWhole ? searched(folders, text, (top) => [topRow(top).filename]) : []
    // A result across libraries has no single path. The empty list also turns the add button off
    // before path[0] is read.
    const path = isWhole ? [] : pathTo(folders[0], folders[0].id)
    // Without a page, the page size grows to hold everything: 2 libraries and 5 entries give 7.
    return {
      ...listed(firm, me, found, page ? body : { ...body, page_size: tops.length + found.length }, tops),
      file_url: path.map(({ id, filename, ...kind }) => ({ pid: id, name: filename, ...kind })),
      button_option: { add: path.length > 0 && path[0].relate_type !== 6 },
    }
  },

  '/api/doc/upload_my_doc': ({ doc_info, relate_id }, { firm, me }) =>
    addFiles(firm, me, folderToFill(firm, me, -Number(relate_id)), typedFiles(firm, doc_info)),
  '/api/doc/upload_doc_app': ({ doc_info, pid }, { firm, me }) =>
    addFiles(firm, me, folderToFill(firm, me, pid), typedFiles(firm, doc_info)),
  '/api/doc/add_dir_app'({ pid, name }, { firm, me }) {
    const folder = folderToFill(firm, me, pid)
    addEntry(folder, { filename: freeName(folder, name, { is_dir: 1 }), is_dir: 1 })
  },
  '/api/doc/del_dir_app': ({ ids }, { firm, me }) =>
    removeEntries(
      firm,
      me,
      records(ids).map(({ id }) => id),
    ),
  '/api/doc/doc_download_zip'({ list }, { firm, me }) {
    const opened = records(list).map(({ id }) => entryFor(firm, me, id, 'download'))
    // An empty list is refused, so archive gets at least one entry.
    return opened.length ? archive(firm, opened) : refuse('请选择要下载的文件')
  },
}

/*
 * Searches the firm's contract templates and gives out the addresses of their files. A search
 * narrows the templates by category, looks for the words in title and text, and pages the result
 * with the helpers that the other legal searches use. The download call just counts; the addresses
 * come with each row and with the detail.
 */
import type { ContractTemplateRow } from '../../src/api/datasearch-record.ts'
import { host } from '../answer.ts'
import { rowOf, wordsOf, type Calls } from '../area.ts'
import {
  excerpt,
  findWords,
  mark,
  pageBehind,
  remember,
  searchHistory,
  type Found,
} from '../rules/searches.ts'
import { templateCategories, type ContractTemplate } from '../records/contract-templates.ts'

/** Both files are made when somebody asks for them. */
const addresses = ({ id, title }: ContractTemplate) => {
  // The title is encoded because it stands in a path and in a query: a slash in it becomes %2F and
  // doesn't start a new path segment.
  const name = encodeURIComponent(title)
  const address = `${host}/files/templates/${id}/${name}`
  return { word: `${address}.docx?name=${name}&version=1`, pdf: `${address}.pdf` }
}

/**
 * Takes the search words first and returns the function that makes one row, so it can be handed to
 * pageBehind. size is the number of characters in the text, not the size of a file.
 */
const templateRow =
  (words: string[]) =>
  ({ row }: Found<ContractTemplate>): ContractTemplateRow => ({
    templateId: row.id,
    title: mark(row.title, words),
    content: excerpt(row.text, words, 60),
    download_num: row.downloads,
    size: row.text.length,
    ...addresses(row),
  })

export const calls: Calls = {
  '/v1/user/api/data_search/template_conditions': () => templateCategories,
  '/v1/user/mini/data_search/search_templates'(body, { firm, me }) {
    // Templates store the category's name while the client sends its code, so the code is looked
    // up first. A missing or unknown code, or 0, finds no category, and the filter then lets every
    // template through.
    const category = templateCategories.find(({ code }) => code > 0 && code === Number(body.contractType))
    const words = wordsOf(body.keyword)
    const found = findWords(
      firm.contractTemplates.filter((template) => !category || template.category === category.name),
      words,
      ({ title, text }) => `${title}\n${text}`,
    )
    // Later pages belong to the same search and are not remembered again. Kind 3 keeps template
    // searches apart from 1 for judgments and 2 for statutes.
    if (body.page === 1) remember(firm, me, 3, String(body.keyword ?? ''))
    return pageBehind(found, body, templateRow(words))
  },
  '/v1/user/mini/data_search/template_detail'({ tpl_id }, { firm }) {
    const template = rowOf(firm.contractTemplates, tpl_id)
    return { title: template.title, ...addresses(template) }
  },
  '/v1/user/mini/data_search/contract_template_download'({ hid }, { firm }) {
    // This count is what the search rows show as download_num.
    rowOf(firm.contractTemplates, hid).downloads++
  },
  '/v1/user/mini/data_search/search_history': searchHistory.list,
  '/v1/user/mini/data_search/delete_search_record': searchHistory.remove,
  '/v1/user/mini/data_search/clear_search_history': searchHistory.clear,
}

/*
 * Supplies the choices for writing and listing creations: statuses, sort orders, sources, columns
 * and tags. Tags are the only part that changes here: `add_tag` writes to the same
 * `firm.creationTags` that `get_tag_list` reads.
 */
import dayjs from 'dayjs'
import { refuse } from '../answer.ts'
import { nextId, textOf, timeText, type Calls } from '../area.ts'
import { sources, statusNames } from '../rules/creations.ts'
import { coded } from '../rules/options.ts'

const longestTag = 6

export const calls: Calls = {
  '/api/creation/creation/get_option_list': () => ({
    status_code: coded(statusNames),
    sort_type: [
      { code: '', name: '最近更新' },
      { code: 'read', name: '阅读最多' },
      { code: 'comment', name: '评论最多' },
    ],
    source_from: coded(sources),
  }),
  '/api/creation/creation/get_column_tree': (_, { firm }) => firm.creationColumns,
  '/api/creation/creation/get_tag_list': (_, { firm }) =>
    firm.creationTags.map(({ update_time, ...tag }) => ({ ...tag, update_time_text: timeText(update_time) })),
  '/api/creation/creation/add_tag'({ name }, { firm: { creationTags } }) {
    const text = textOf(name)
    // Checked on the text from `textOf`: an empty tag or one of seven characters is refused, one
    // of six is accepted.
    if (!text || text.length > longestTag) refuse(`标签为1至${longestTag}个字`)
    // Adding a known name returns the existing id, which keeps names unique and makes a repeated
    // call harmless.
    const known = creationTags.find((tag) => tag.name === text)
    if (known) return { id: known.id }
    const id = nextId()
    // New tags go to the front, so the list shows them first.
    creationTags.unshift({ id, name: text, update_time: dayjs().unix() })
    return { id }
  },
}

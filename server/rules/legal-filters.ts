/*
 * Builds the trees of choices by which laws and cases are filtered, and tells whether a name falls
 * under what was chosen. Each node carries an `idPath`, the ids from the top down joined by
 * slashes, and `isChosen` works on these paths alone. The fixed trees are grown once on loading,
 * while those that depend on the firm's places, causes and offices are rebuilt at each call.
 */
import type { FilterNode } from '../../src/api/datasearch-record.ts'
import { listOf } from '../area.ts'
import type { Firm } from '../firm.ts'

/** Names with what lies below them. */
interface Outline {
  [name: string]: Outline
}

/**
 * Ids count from 1 among siblings, so only `idPath` tells nodes apart: 知识产权, third below the first
 * category, has id 3 and path "1/3". Inserting an entry shifts the paths of those after it.
 */
const grow = (outline: Outline, above = ''): FilterNode[] =>
  Object.entries(outline).map(([name, below], index) => {
    const idPath = `${above}${index + 1}`
    return { id: index + 1, name, idPath, children: grow(below, `${idPath}/`) }
  })

export const lawCategories = grow({
  民商法: { 民法: {}, 公司与企业: {}, 知识产权: {}, 金融与保险: {} },
  社会法: { 劳动与社会保障: {}, 消费者权益: {} },
  行政法: { 城市管理: {}, 环境保护: {}, 市场监管: {} },
  诉讼与仲裁: { 民事诉讼: {}, 刑事诉讼: {}, 行政诉讼: {}, 仲裁: {} },
  行业管理: { 律师执业: {}, 公证与鉴定: {} },
})

export const lawRanks = grow({
  法律: {},
  行政法规: {},
  司法解释: {},
  部门规章: {},
  地方立法: { 地方性法规: {}, 地方政府规章: {} },
  行业规定: {},
})

const centralOrgans = grow({
  全国人大及其常委会: { 全国人民代表大会: {}, 全国人民代表大会常务委员会: {} },
  国务院及其部门: { 国务院: {}, 司法部: {}, 住房和城乡建设部: {}, 人力资源和社会保障部: {} },
  最高人民法院: {},
  最高人民检察院: {},
  行业组织: { 杭州地区律师业务交流会: {} },
})

/**
 * Cities get no node of their own; their organs hang directly below the province. A city with code
 * 3301 yields the ids 33010 and 33011.
 */
const localOrgans = ({ places }: Firm): FilterNode[] =>
  places.map(({ code, name, children = [] }) => ({
    id: code,
    name,
    idPath: code,
    children: children.flatMap((city) =>
      ['人民代表大会常务委员会', '人民政府'].map((organ, index) => {
        const id = `${city.code}${index}`
        return { id, pid: code, name: city.name + organ, idPath: `${code}/${id}` }
      }),
    ),
  }))

/** Central organs come whole; of the local ones the provinces, and their organs once they are asked for. */
export function organsBelow(firm: Firm, type: unknown, pid: unknown): FilterNode[] {
  if (Number(type) === 1) return centralOrgans
  const provinces = localOrgans(firm)
  // Without a usable `pid` the provinces come without children. An unknown province gives an empty
  // list.
  if (Number(pid)) return provinces.find(({ id }) => id === String(pid))?.children ?? []
  return provinces.map(({ id, name, idPath }) => ({ id, name, idPath }))
}

export const allOrgans = (firm: Firm) => [...centralOrgans, ...localOrgans(firm)]

export const caseTypes = grow({
  民事案件: { 民事一审: {}, 民事二审: {}, 民事再审: {}, 民事特别程序: {} },
  刑事案件: { 刑事一审: {}, 刑事二审: {}, 刑事再审: {} },
  行政案件: { 行政一审: {}, 行政二审: {}, 行政再审: {} },
  执行案件: { 首次执行: {}, 恢复执行: {}, 执行异议: {} },
})

/** The causes that a case can be about, by the kinds of cases. */
export const causeTree = ({ causes, options }: Firm): FilterNode[] =>
  Object.entries(causes).map(([category, choices]) => ({
    id: Number(category),
    name: options.case_type.find(({ code }) => code === Number(category))!.name,
    idPath: category,
    children: choices.map((choice) => nodeOf(choice, category)),
  }))

type Choice = Firm['causes'][number][number]

/**
 * Paths consist of the causes' own values: value 12 in category 1 gets "1/12", and its child 34
 * gets "1/12/34".
 */
function nodeOf({ value, label, children = [] }: Choice, above: string): FilterNode {
  const idPath = `${above}/${value}`
  return { id: value, name: label, idPath, children: children.map((choice) => nodeOf(choice, idPath)) }
}

/** The courts of the directory, by provinces and cities. */
export function courtTree({ offices }: Firm): FilterNode[] {
  const provinces: FilterNode[] = []
  const courts = offices.filter(({ type, name }) => type === 3 && name.endsWith('人民法院'))
  for (const { id, name, province, city } of courts) {
    const { children: own, idPath: above } = branch(provinces, province)
    // Where city and province bear the same name, the courts stand directly below the province
    // instead of below a second node of that name.
    const { children, idPath } =
      city === province ? { children: own, idPath: above } : branch(own, city, above)
    children.push({ id, name, idPath: `${idPath}/${id}` })
  }
  return provinces
}

/** The node of that name, which is made when it is first needed. */
function branch(nodes: FilterNode[], name: string, above?: string) {
  // The next id is the number of nodes so far plus one, so the second city of the first province
  // gets "1/2".
  const id = nodes.length + 1
  const known = nodes.find((node) => node.name === name)
  const node = known ?? { id, name, idPath: above ? `${above}/${id}` : String(id), children: [] }
  if (!known) nodes.push(node)
  return node as Required<FilterNode>
}

/**
 * Searches depth first, so the first node of that name wins if there are several.
 */
function pathTo(nodes: FilterNode[], name: string): string | undefined {
  for (const node of nodes) {
    const path = node.name === name ? node.idPath : pathTo(node.children ?? [], name)
    if (path) return path
  }
}

/** Whether a name stands at or below one of the chosen nodes; without a choice, every name does. */
export function isChosen(tree: FilterNode[], name: string, chosen: unknown): boolean {
  const wanted = listOf(chosen).map(String)
  if (!wanted.length) return true
  // The closing slash keeps "1/1" from matching "1/10". A name that is not in the tree gives
  // "undefined/", which no numeric path matches.
  const path = `${pathTo(tree, name)}/`
  return wanted.some((each) => path.startsWith(`${each}/`))
}

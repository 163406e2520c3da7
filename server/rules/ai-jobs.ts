/*
 * Turns a request for an AI document job into work, and tells how that job stands. The maker for
 * the requested kind checks the input and settles at once which source files belong to the job and
 * what its papers will say. The work then travels on a dialog, whose age alone decides whether the
 * job is over. The papers become stored files only when the state is first asked for after that
 * time.
 */
import dayjs from 'dayjs'
import type { AiJobFile } from '../../src/api/ai-record.ts'
import { refuse } from '../answer.ts'
import { ownRows, rowOf, textOf, timeText, type Body, type SentTo } from '../area.ts'
import { makeFile } from '../documents/make-file.ts'
import { filesAt, keep } from '../files.ts'
import type { Firm } from '../firm.ts'
import type { AiDialog } from '../records/ai-dialogs.ts'
import type { AiPaper, AiWork } from '../records/ai-jobs.ts'
import type { FileRecord } from '../records/files.ts'
import type { Person } from '../records/people.ts'

/** Seconds that a job takes. */
const duration = 20

/**
 * A code is the name's position plus one, so 民事起诉状 is 1 and 合作协议 is 9. A name put in anywhere but
 * at the end shifts the codes after it.
 */
export const documentKinds = [
  '民事起诉状',
  '民事答辩状',
  '上诉状',
  '代理词',
  '律师函',
  '法律意见书',
  '仲裁申请书',
  '保全申请书',
  '合作协议',
].map((name, index) => ({ code: index + 1, name }))

const stances: Record<string, string> = { 1: '强势', 2: '均势', 3: '弱势' }

/**
 * Cuts off the last extension only: "a.b.docx" gives "a.b", and a name without a dot stays whole.
 */
const stem = ({ filename }: FileRecord) => filename.replace(/\.[^.]*$/, '')

/** What the user has said in a talk, which its answers name. */
function saidIn({ aiRows, aiDialogs }: Firm, me: Person, conversation: unknown) {
  // Both "conversation-12" and 12 give 12. Anything that is no number gives NaN, which equals no
  // id, so the talk counts as empty.
  const id = Number(String(conversation).replace('conversation-', ''))
  const dialog = ownRows(aiDialogs, me).find((each) => each.id === id)
  return aiRows.flatMap(({ dialog_id, from_type, content }) =>
    dialog?.id === dialog_id && from_type === 1 ? content : [],
  )
}

interface Order {
  firm: Firm
  me: Person
  body: Body
}

/** What comes of a job, by its kind. */
const makers: Record<number, (order: Order) => Pick<AiWork, 'files' | 'papers' | 'file_type'>> = {
  200({ firm, me, body }) {
    const { code, name } =
      documentKinds.find(({ code }) => code === Number(body.file_type)) ?? refuse('请选择文书类型')
    // The kind's name already heads the paper, so a message that consists of just that name is not
    // repeated among the facts.
    const said = saidIn(firm, me, body.task_id).filter((text) => text !== name)
    return {
      files: [],
      file_type: code,
      papers: [{ filename: `${name}.docx`, desc: '', lines: [name, '', '事实与要求', ...said] }],
    }
  },
  201({ firm, me, body }) {
    // Here task_id names a parsed contract, whereas for kind 200 it names a conversation.
    const { file } = rowOf(ownRows(firm.aiParses, me), body.task_id)
    const party = String(body.position_company || '未指定')
    // A bargaining value without an entry in stances reads as 均势, the entry for 2.
    const papers: AiPaper[] = [
      {
        filename: `${stem(file)}审查报告.docx`,
        desc: '合同审查报告',
        lines: [
          `${stem(file)}审查报告`,
          `审查立场：${party}`,
          `谈判地位：${stances[String(body.bargaining)] ?? stances[2]}`,
          '一、付款期限没有写明起算日，建议补充“自验收合格之日起”。',
          '二、违约金为每日千分之五，可能被认定过高，建议调整。',
          '三、没有约定管辖法院，建议约定由己方所在地人民法院管辖。',
        ],
      },
    ]
    if (body.company_report === '1') {
      papers.push({
        filename: '主体风险审查报告.pdf',
        desc: '主体风险审查报告',
        lines: ['主体风险审查报告', `审查对象：${party}`, '未发现失信被执行记录。'],
      })
    }
    return { files: [file], papers }
  },
  203({ firm, body }) {
    const files = filesAt(firm, [body.file_url])
    const [file] = files.length ? files : refuse('请先上传文件')
    const wish = textOf(body.content) || refuse('请输入修改要求')
    return {
      files,
      papers: [
        {
          filename: `${stem(file)}（修订版）.docx`,
          desc: '修订版',
          lines: [stem(file), `修改要求：${wish}`],
        },
      ],
    }
  },
  204({ firm, body }) {
    const files = filesAt(firm, body.file_list)
    const [first] = files.length ? files : refuse('请先上传文件')
    // Three files of which the first is "a.pdf" give "a等3份"; a single one gives just "a".
    const name = files.length > 1 ? `${stem(first)}等${files.length}份` : stem(first)
    return {
      files,
      papers: ['批注版', '要素式', '报告版'].map((desc) => ({
        filename: `${desc}-${name}.docx`,
        desc,
        lines: [`${name}（${desc}）`, ...files.map(({ filename }) => `来源：${filename}`)],
      })),
    }
  },
}

/**
 * Number lets 200 and "200" both pass, while a missing type becomes NaN, which is no key of
 * makers.
 */
export const isJobKind = (type: unknown) => Object.hasOwn(makers, Number(type))

/** What the assistant is to do, and by what name the history knows it. */
export function workFor(firm: Firm, me: Person, body: SentTo<'/v1/user/api/chatgpt/ai_contract'>) {
  if (!isJobKind(body.type)) refuse('该服务暂不可用')
  // The fault is taken out as it is read, so one pending "failed" spoils one job. It is read after
  // the maker has run, so a request that the maker refuses does not use it up.
  const work: AiWork = {
    ...makers[Number(body.type)]({ firm, me, body }),
    fails: firm.aiFaults.delete('failed'),
  }
  return { work, title: String(body.content || work.papers[0].filename).slice(0, 40) }
}

const jobFile = ({ id, filename, filesize, imagetype, url }: FileRecord, desc = ''): AiJobFile => ({
  id,
  filename,
  filesize,
  imagetype,
  url,
  full_url: url,
  desc,
})

/** A job as it stands now. */
export function jobState(firm: Firm, { created_at, work }: AiDialog) {
  if (!work) return {}
  const { files, papers, fails, file_type } = work
  const isOver = dayjs().unix() - created_at >= duration
  if (isOver && !fails) {
    // Assigned once, so asking again returns the same files instead of storing new ones. The files
    // keep the order of papers, which is how each finds its desc by index below.
    work.made ??= papers.map(({ filename, lines }) => keep(firm, makeFile(filename, lines, 0), filename))
  }
  // With created_at 100, the state is 0 at 119 and, from 120 on, 1 or, for a job that fails, -1. A
  // failed job never gets files, so its examine_list stays empty.
  return {
    create_time_text: timeText(created_at),
    file_list: files.map((file) => jobFile(file)),
    result_state: isOver ? (fails ? -1 : 1) : 0,
    examine_list: (work.made ?? []).map((file, index) => jobFile(file, papers[index].desc)),
    extend: { file_type },
  }
}

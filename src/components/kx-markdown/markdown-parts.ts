import hljs from 'highlight.js/lib/core'
import bash from 'highlight.js/lib/languages/bash'
import css from 'highlight.js/lib/languages/css'
import java from 'highlight.js/lib/languages/java'
import javascript from 'highlight.js/lib/languages/javascript'
import json from 'highlight.js/lib/languages/json'
import python from 'highlight.js/lib/languages/python'
import sql from 'highlight.js/lib/languages/sql'
import xml from 'highlight.js/lib/languages/xml'
import yaml from 'highlight.js/lib/languages/yaml'
import MarkdownIt from 'markdown-it'

const languages = { bash, css, java, javascript, json, python, sql, xml, yaml }
for (const [name, language] of Object.entries(languages)) hljs.registerLanguage(name, language)

/** One block of a text, from its first character to the next block's. */
export interface MarkdownPart {
  source: string
  html: string
  /** The code that its copy buttons stand for. */
  codes: string[]
}

type Rendering = {
  /** How many pieces of code stand in front. */
  offset: number
  codes: string[]
}

const answers = new MarkdownIt({ html: true, breaks: true })
answers.renderer.rules.fence = answers.renderer.rules.code_block = (tokens, index, _, env) => {
  const { offset, codes } = env as Rendering
  const { content, info } = tokens[index]
  const [language] = info.trim().split(/\s/)
  const number = offset + codes.push(content) - 1
  const texts = content.split('\n')
  const lines = highlightedLines(content, language).map(
    (line, row) => texts[row] && `<li><span data-line="${row + 1}"></span>${line}</li>`,
  )
  return `<div class="code-box"><p>${answers.utils.escapeHtml(language)}<button class="copy-btn" code-data-index="${number}">复制代码</button></p><ol>${lines.join('')}</ol></div>`
}

/** For what a model says aside: raw markup is text, and code has neither numbers nor buttons. */
const asides = new MarkdownIt({ breaks: true, linkify: true, typographer: true })
asides.renderer.rules.fence = asides.renderer.rules.code_block = (tokens, index) => {
  const { content, info } = tokens[index]
  const [language] = info.trim().split(/\s/)
  if (!hljs.getLanguage(language)) return `<pre>${asides.utils.escapeHtml(content)}</pre>`
  return `<div class="code-box"><p>${language}</p><pre>${hljs.highlight(content, { language }).value}</pre></div>`
}

/** What spans several lines, such as a comment, is closed and opened again at each line's end. */
function highlightedLines(code: string, named: string) {
  // The beginning tells the language; trying all of them on the whole would hold up a long answer.
  const language = hljs.getLanguage(named) ? named : hljs.highlightAuto(code.slice(0, 500)).language
  const value = language ? hljs.highlight(code, { language }).value : answers.utils.escapeHtml(code)
  const open: string[] = []
  return value.split('\n').map((line) => {
    const start = open.join('')
    for (const tag of line.match(/<span[^>]*>|<\/span>/g) ?? []) {
      if (tag === '</span>') open.pop()
      else open.push(tag)
    }
    return start + line + '</span>'.repeat(open.length)
  })
}

const marks = { 引用: ['ref', ''], 'laws:': ['laws', '法规'], 'cases:': ['cases', '案例'] } as const

/** Marks in the text, not in an element's attributes. */
const withMarks = (html: string) =>
  html.replace(/\[\[(引用|laws:|cases:)(\d+)\]\](?![^<]*>)/g, (_, kind: keyof typeof marks, number) => {
    const [type, name] = marks[kind]
    return `<button class="content-reference-cite" data-type="${type}" data-ref="${number}">${name}${number}</button>`
  })

/** Asides only name what they refer to. */
const withNames = (html: string) =>
  html.replace(
    /\[\[(引用|laws:|cases:)(\d+)\]\]/g,
    (_, kind: keyof typeof marks, number) => `[${marks[kind][1]}${number}]`,
  )

const bold = /(?<!\w)\*\*|\*\*(?!\w)/

/** The last line without a mark of which only half has been written, as when its answer was stopped there. */
function withoutHalfMark(text: string) {
  const isInCode = (text.match(/^ *```/gm)?.length ?? 0) % 2 > 0
  if (isInCode) return text
  const whole = text.replace(/(\[(\[[^\]\n]*\]?)?|(?<!\*)\*)$/, '')
  const start = whole.lastIndexOf('\n') + 1
  const parts = whole.slice(start).split(bold)
  if (parts.length % 2) return whole
  const end = parts.pop()!
  return whole.slice(0, whole.length - end.length - 2) + end
}

/**
 * Renders a text block by block. An answer arrives in hundreds of pieces, so blocks of the text `before` are kept;
 * only the last two may still change, such as a list that the next number continues.
 */
export function markdownParts(text: string, before: MarkdownPart[] = [], aside = false): MarkdownPart[] {
  const markdown = aside ? asides : answers
  const source = withoutHalfMark(text.replace(/\r\n?/g, '\n'))
  const parts: MarkdownPart[] = []
  let start = 0
  for (const part of before.slice(0, -2)) {
    if (!source.startsWith(part.source, start)) break
    parts.push(part)
    start += part.source.length
  }
  let offset = parts.flatMap(({ codes }) => codes).length

  const rest = source.slice(start)
  const lines = rest.split(/(?<=\n)/)
  const tokens = markdown.parse(rest, {})
  const blocks = [...tokens.keys()].filter((index) => !tokens[index].level && tokens[index].nesting >= 0)
  // Raw markup may open what only a later block closes.
  const raw = blocks.findIndex((index) => tokens[index].type === 'html_block')
  if (raw >= 0) blocks.length = raw + 1

  for (const [index, first] of blocks.entries()) {
    const next = blocks[index + 1]
    const env: Rendering = { offset, codes: [] }
    const html = markdown.renderer.render(tokens.slice(first, next), markdown.options, env)
    parts.push({
      source: lines.slice(index && tokens[first].map![0], tokens[next]?.map![0]).join(''),
      html: (aside ? withNames : withMarks)(html).replace(/&nbsp;|\u00a0/g, ' '),
      codes: env.codes,
    })
    offset += env.codes.length
  }
  return parts
}

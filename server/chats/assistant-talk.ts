/*
 * Writes the letters of two clients' talks with the assistant, each closed by a card in an agent's
 * chat, and adds a picture and a document to the first. The clients and their visit dialogs must
 * already be in the firm, because the cards refer to them; the two files are stored in it through
 * `keep`.
 */
import { makeFile } from '../documents/make-file.ts'
import { keep } from '../files.ts'
import type { Firm } from '../firm.ts'
import { customLetter, textLetter, type Letter } from './letter.ts'
import { assistant, deskAccount } from './small-talk.ts'

/**
 * The speaker follows from the position: even indexes are the client, odd ones the assistant.
 * Inserting a single line would swap the speakers of the lines after it.
 */
const loan = [
  '朋友借了我八万块，一直拖着不还',
  '您好，我先了解几个情况，再为您转接律师。钱是什么时候借出的？',
  '去年三月，说好年底还',
  '有没有签借条或者合同？',
  '没有借条，只在微信里说好了',
  '钱是怎么给对方的？',
  '微信转账，分了两次',
  '对方后来承认过这笔借款吗？',
  '承认过，上个月还说再宽限几天',
  '请保存好这些聊天记录和转账记录，不要删除。您知道对方的住址或者工作单位吗？',
  '知道他的工作单位',
  '好的，请把转账记录和约定发给我，律师会先看。',
]
const resignation = ['公司要我签自愿离职', '请先不要签字，我为您转接律师。', '好的，我等律师']

/** What clients have told the assistant, and the cards that stand for it in the agents' chats. */
export function assistantTalk(firm: Firm): Letter[] {
  const { dialogs, clients } = firm

  /** A line each quarter of a minute, then the card. */
  function talk(client: string, agent: string, age: number, texts: string[]): Letter[] {
    const { id } = clients.find(({ name }) => name === client)!
    const pairs = texts.map((msg, index) => ({ nickname: index % 2 ? assistant : client, msg }))
    // A larger age is earlier. For age 59 the first of twelve lines stands at 64 and the last at
    // 61.25, ahead of the picture at 61, the document at 60 and the card at 59. From the 21st line
    // on, a talk would no longer come before its card.
    return [
      ...pairs.map(({ nickname, msg }, index) =>
        textLetter(nickname, nickname === client ? assistant : client, age + 5 - index / 4, msg),
      ),
      customLetter(client, agent, age, ['user_service_chat_history', '[咨询记录]'], {
        title: '智能客服的咨询记录',
        entrance_id: dialogs.find(({ visit, peer }) => visit && peer === String(id))!.id,
        history: pairs.slice(0, 2),
      }),
    ]
  }

  const file = (name: string, lines: string[]) => keep(firm, makeFile(name, lines, 8), name)
  const transfers = file('转账记录.png', [])
  const agreement = file('借款约定.pdf', ['借款约定', '借款人于年底前归还本金八万元。'])
  const sent = { from: '何其瑞', to: assistant }
  return [
    ...talk('何其瑞', '沈亦舟', 59, loan),
    { ...sent, type: 'TIMImageElem', age: 61, payload: transfers, cloud: { imageData: transfers } },
    {
      ...sent,
      type: 'TIMFileElem',
      age: 60,
      payload: { url: agreement.url, fileName: agreement.filename, fileSize: agreement.filesize },
      cloud: { fileData: agreement },
    },
    ...talk('谢以南', deskAccount, 12, resignation),
  ]
}

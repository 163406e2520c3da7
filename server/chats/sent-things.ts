/*
 * Writes a chat between two colleagues that shows pictures, voice, film, a document, a place, a
 * contact card and a schedule. The files are made and kept in the firm first, because the letters
 * need the addresses and sizes that keep gives back. People and schedules must already exist,
 * since the card and the schedule letter are drawn from them.
 */
import { timeText } from '../area.ts'
import { clip } from '../documents/clip.ts'
import { makeFile } from '../documents/make-file.ts'
import { sound } from '../documents/sound.ts'
import { keep } from '../files.ts'
import type { Firm } from '../firm.ts'
import { personalCard } from './introduction.ts'
import { customLetter, textLetter, type Letter } from './letter.ts'

const [me, colleague] = ['沈亦舟', '贺云庭']

/** Two colleagues send each other one of everything. */
export function sentThings(firm: Firm): Letter[] {
  // What keep returns serves an image letter twice, as its payload and as its cloud data.
  const picture = (name: string, seed: number) => keep(firm, makeFile(name, [], seed), name)
  const site = picture('施工现场.png', 3)
  const wall = picture('外墙裂缝.png', 5)
  // The film's letter uses the site picture as its snapshot.
  const film = keep(firm, clip(), '工地塔吊.mp4')
  const contract = '施工合同补充协议（2026年修订稿）.docx'
  const fileData = keep(
    firm,
    makeFile(contract, ['施工合同补充协议', '第一条 工期顺延三十日。'], 1),
    contract,
  )
  // The card introduces a third colleague, neither the sender nor the reader.
  const shared = firm.people.find(({ name }) => name === '江语桐')!
  const schedule = firm.schedules[0]
  // The payload counts seconds but the cloud data milliseconds, so a voice of 4 seconds has a
  // duration of 4000 there. The length also names the file, as in 4.wav.
  const voice = (from: string, to: string, age: number, second: number): Letter => {
    const file = keep(firm, new Blob([sound(second)]), `${second}.wav`)
    return {
      type: 'TIMSoundElem',
      from,
      to,
      age,
      payload: { url: file.url, second, size: file.filesize },
      cloud: { audioData: { duration: second * 1000, tempFilePath: file.url, fileSize: file.filesize } },
    }
  }
  // Ages fall from 2860 to 1175 minutes, so the letters stand oldest first. A quoting letter comes
  // after what it quotes and names its message type, or for a custom letter its data word, as with
  // schedule.
  return [
    { type: 'TIMImageElem', from: colleague, to: me, age: 2860, payload: site, cloud: { imageData: site } },
    textLetter(colleague, me, 2859, '这是昨天在工地拍的，主体已经封顶'),
    { type: 'TIMImageElem', from: me, to: colleague, age: 2850, payload: wall, cloud: { imageData: wall } },
    { ...textLetter(colleague, me, 2848, '裂缝的位置记一下，鉴定时要用'), quotes: 'TIMImageElem' },
    voice(colleague, me, 1450, 4),
    voice(colleague, me, 1449, 18),
    { ...textLetter(me, colleague, 1440, '听到了，我来联系鉴定机构[ok]'), quotes: 'TIMSoundElem' },
    {
      type: 'TIMVideoFileElem',
      from: colleague,
      to: me,
      age: 1300,
      payload: {
        videoUrl: film.url,
        second: 3,
        snapshotUrl: site.url,
        snapshotWidth: 320,
        snapshotHeight: 240,
      },
      cloud: { videoData: { tempFilePath: film.url, duration: 3 } },
    },
    {
      type: 'TIMFileElem',
      from: me,
      to: colleague,
      age: 1290,
      payload: { url: fileData.url, fileName: contract, fileSize: fileData.filesize },
      cloud: { fileData },
    },
    {
      type: 'TIMLocationElem',
      from: colleague,
      to: me,
      age: 1200,
      payload: { latitude: 30.2741, longitude: 120.1551, description: '杭州市中级人民法院之江路768号' },
      cloud: { name: '杭州市中级人民法院', address: '之江路768号' },
    },
    customLetter(colleague, me, 1190, ['personal', '[联系人]'], personalCard(firm, shared)),
    customLetter(me, colleague, 1180, ['schedule', '[日程]'], {
      id: schedule.id,
      type_text: '业务',
      title: schedule.title,
      start_end_time: [timeText(schedule.start), timeText(schedule.end)],
      relate_name: '',
      is_court: false,
    }),
    { ...textLetter(colleague, me, 1175, '好，这个时间我也能到'), quotes: 'schedule' },
  ]
}

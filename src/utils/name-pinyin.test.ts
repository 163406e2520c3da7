/*
 * Checks surnames whose sound differs from the character's usual one, such as 单 read as Shan, and
 * that an empty name stays empty.
 */
import { expect, test } from 'vitest'
import { namePinyin } from './name-pinyin'

test('a name begins with the sound of its surname', async () => {
  const sounds = await Promise.all(['沈亦舟', '单明', '仇小云', ''].map(namePinyin))
  expect(sounds).toEqual(['Shen yi zhou', 'Shan ming', 'Qiu xiao yun', ''])
})

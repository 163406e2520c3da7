/*
 * Checks that names are grouped under their pinyin initials in alphabetical order, in both shapes
 * of the result.
 */
import { expect, it } from 'vitest'
import { pySortPlugin } from './py-sort-plugin'

it('groups by the letter of the surname as it is read in names, and sorts within', () => {
  // As a surname 单 is read shan, hence S rather than D, and 曾 is read zeng, hence Z; `Alice` and
  // `9号` get no group.
  const people = ['张伟', '单田芳', '曾敏', '安然', '沈冰', 'Alice', '9号', ''].map((name) => ({ name }))
  expect(pySortPlugin(people)).toEqual([
    { letter: 'A', userList: [{ name: '安然' }] },
    { letter: 'S', userList: [{ name: '单田芳' }, { name: '沈冰' }] },
    { letter: 'Z', userList: [{ name: '曾敏' }, { name: '张伟' }] },
  ])
})

it('takes the name from another field and gives plain groups', () => {
  const cities = [{ title: '重庆' }, { title: '成都' }]
  expect(pySortPlugin(cities, { name: 'title', type: 'many' })).toEqual([
    { letter: 'C', data: [{ title: '成都' }, { title: '重庆' }] },
  ])
})

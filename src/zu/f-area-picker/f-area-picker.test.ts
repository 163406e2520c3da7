import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import FAreaPicker, { type AreaRecord } from './f-area-picker.vue'

const data: AreaRecord[] = [
  {
    code: '33',
    name: '浙江省',
    children: [
      {
        code: '3301',
        name: '杭州市',
        children: [
          { code: '330102', name: '上城区' },
          { code: '330106', name: '西湖区' },
        ],
      },
      { code: '3302', name: '宁波市', children: [{ code: '330203', name: '海曙区' }] },
    ],
  },
  {
    code: '44',
    name: '广东省',
    children: [{ code: '4401', name: '广州市', children: [{ code: '440103', name: '荔湾区' }] }],
  },
  { code: '81', name: '香港特别行政区' },
]

interface Operations {
  getFlattenedSelectedNodes(): AreaRecord[]
  setCheckedNodes(keys: string[]): void
  clearAllChecked(): void
  scrollToFirstChecked(): Promise<void>
}

function mountPicker() {
  const picker = mount(FAreaPicker<AreaRecord>, { props: { data, useSourceData: false } })
  const operations = picker.vm as unknown as Operations
  const row = (name: string) => picker.findAll('.f-area-picker-item').find((each) => each.text() === name)!
  return {
    picker,
    operations,
    columns: () => picker.findAll('.f-area-picker-column').map((column) => column.text()),
    tap: (name: string) => row(name).trigger('click'),
    check: (name: string) => row(name).find('[role="checkbox"]').trigger('click'),
    chosen: () => operations.getFlattenedSelectedNodes().map(({ name }) => name),
  }
}

test('covers the choice with as few areas as it takes', async () => {
  const { picker, tap, check, chosen } = mountPicker()
  await check('西湖区')
  expect(chosen()).toEqual(['西湖区'])
  await check('上城区')
  expect(chosen()).toEqual(['杭州市'])
  await check('浙江省')
  expect(chosen()).toEqual(['浙江省'])
  await tap('宁波市')
  await check('海曙区')
  expect(chosen()).toEqual(['杭州市'])
  expect(picker.emitted('checkbox-change')).toHaveLength(4)
  expect(picker.emitted('checkbox-change')!.at(-1)).toMatchObject([
    { checked: false, item: { code: '330203' } },
  ])
})

test('the columns follow a tap and a new check, but not a check taken away', async () => {
  const { columns, tap, check } = mountPicker()
  await check('广东省')
  expect(columns().slice(1)).toEqual(['广州市', '荔湾区'])
  await tap('浙江省')
  await check('广东省')
  expect(columns().slice(1)).toEqual(['杭州市宁波市', '上城区西湖区'])
  await tap('香港特别行政区')
  expect(columns().slice(1)).toEqual(['', ''])
})

test('keeps the checks that are there until they are cleared, and shows the first', async () => {
  const { operations, columns, chosen } = mountPicker()
  await operations.scrollToFirstChecked()
  expect(columns()[2]).toBe('上城区西湖区')
  operations.setCheckedNodes(['440103'])
  operations.setCheckedNodes(['330203'])
  expect(chosen()).toEqual(['宁波市', '广东省'])
  await operations.scrollToFirstChecked()
  expect(columns()[2]).toBe('海曙区')
  operations.clearAllChecked()
  expect(chosen()).toEqual([])
})

/*
 * Works out the pinyin initial of each record's name once, then walks the alphabet and collects
 * the matching records, so groups come out from A to Z and letters without records are skipped.
 */
import { pinyin } from 'pinyin-pro'

/**
 * No pinyin syllable begins with i, u or v, so those letters are absent.
 */
const letters = [...'abcdefghjklmnopqrstwxyz']
const byName = new Intl.Collator('zh').compare

/** Groups records by the first letter of their Chinese names; other names are left out. */
export function pySortPlugin<Item extends object>(
  items: Item[],
  options?: { name?: keyof Item; type?: 'user' },
): { letter: string; userList: Item[] }[]
export function pySortPlugin<Item extends object>(
  items: Item[],
  options: { name?: keyof Item; type: 'many' },
): { letter: string; data: Item[] }[]
export function pySortPlugin<Item extends object>(
  items: Item[],
  { name = 'name' as keyof Item, type = 'user' }: { name?: keyof Item; type?: 'user' | 'many' } = {},
) {
  const named = items.map((item) => {
    const text = String(item[name] ?? '')
    return { item, text, initial: initialOf(text) }
  })
  return letters.flatMap((letter) => {
    const group = named.filter(({ initial }) => initial === letter).sort((a, b) => byName(a.text, b.text))
    const list = group.map(({ item }) => item)
    if (!list.length) return []
    return { letter: letter.toUpperCase(), [type === 'user' ? 'userList' : 'data']: list }
  })
}

/**
 * `surname: 'head'` reads the start of the name as a surname, so 单田芳 gives s; `consecutive` keeps
 * `Alice` in one piece, which equals no single letter.
 */
const initialOf = (name: string) =>
  pinyin(name, {
    pattern: 'first',
    toneType: 'none',
    type: 'array',
    surname: 'head',
    nonZh: 'consecutive',
  })[0]

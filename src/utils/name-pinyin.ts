/** A name's sounds, such as "Shen yi zhou"; a name begins with its surname, whose sound can differ. */
export async function namePinyin(name: string): Promise<string> {
  const { pinyin } = await import('pinyin-pro')
  const sounds = pinyin(name, { toneType: 'none', surname: 'head' })
  return sounds.charAt(0).toUpperCase() + sounds.slice(1)
}

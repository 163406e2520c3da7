import { shallowRef, type ShallowRef } from 'vue'

/** The picture of a text that was tapped, and its change in a way that can be undone. */
export function useChosenPicture(
  field: Readonly<ShallowRef<HTMLElement | null>>,
  run: (command: string, value?: string) => void,
) {
  const picture = shallowRef<HTMLImageElement>()

  /** Puts the changed copy in its place, or nothing. */
  function changePicture(copy?: HTMLImageElement) {
    const pictures = field.value!.getElementsByTagName('img')
    const index = [...pictures].indexOf(picture.value!)
    const place = document.createRange()
    place.selectNode(picture.value!)
    const selection = getSelection()!
    selection.removeAllRanges()
    selection.addRange(place)
    if (!copy) return run('delete')
    run('insertHTML', copy.outerHTML)
    picture.value = pictures[index]
  }

  return { picture, changePicture }
}

const mark = 'data-missing'

const markPicture = ({ target, type }: Event) => {
  // What stands in an editor is stored as it is.
  const isShown = target instanceof HTMLImageElement && !target.isContentEditable
  if (isShown) target.toggleAttribute(mark, type === 'error')
}
for (const type of ['error', 'load']) document.addEventListener(type, markPicture, true)

// The app may stay open all day, so what could not be fetched comes with the network.
addEventListener('online', () => {
  for (const picture of document.querySelectorAll<HTMLImageElement>(`img[${mark}]`)) {
    picture.setAttribute('src', picture.src)
  }
})

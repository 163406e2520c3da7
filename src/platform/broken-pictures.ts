// The app may stay open all day, so what could not be fetched comes with the network.
addEventListener('online', () => {
  for (const picture of document.images) {
    if (picture.complete && !picture.naturalWidth) picture.setAttribute('src', picture.src)
  }
})

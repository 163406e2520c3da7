/** Whether a web page can be reached. A frame does not tell: it also loads the browser's own page of regret. */
export function isReachable(address: string): Promise<boolean> {
  // Without the query, which can hold the login.
  const { origin, pathname } = new URL(address)
  return fetch(origin + pathname, { mode: 'no-cors' }).then(
    () => true,
    () => false,
  )
}

/** Hands on what the page at this address posts from within its frame, and nothing that others post. */
export function listenToFrame(
  frame: () => HTMLIFrameElement | null,
  address: () => string,
  take: (message: unknown) => void,
): () => void {
  function listen({ source, origin, data }: MessageEvent) {
    if (source && source === frame()?.contentWindow && origin === new URL(address()).origin) take(data)
  }
  addEventListener('message', listen)
  return () => removeEventListener('message', listen)
}

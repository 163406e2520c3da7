const firstWait = 1000
const longestWait = 30_000

interface SocketHandlers {
  opened?: () => void
  received: (content: never) => void
}

/** A line to the server, at an http address, that comes back by itself until it is closed. */
export function keepSocket(address: string, { opened, received }: SocketHandlers) {
  let socket: WebSocket
  let timer: ReturnType<typeof setTimeout>
  let wait = firstWait

  function open() {
    socket = new WebSocket(address.replace(/^http/, 'ws'))
    socket.onopen = () => {
      wait = firstWait
      opened?.()
    }
    socket.onmessage = ({ data }) => received(JSON.parse(data) as never)
    socket.onclose = () => {
      timer = setTimeout(open, wait)
      wait = Math.min(wait * 2, longestWait)
    }
  }

  /** Leaves the present line at once; a phone that changes its network may not notice for minutes. */
  function drop() {
    clearTimeout(timer)
    socket.onopen = socket.onmessage = socket.onclose = null
    socket.close()
  }

  function reopen() {
    drop()
    open()
  }

  open()
  addEventListener('online', reopen)
  return {
    /** Without a line the content is lost, but the wait for the next one ends. */
    send(content: object) {
      if (socket.readyState === WebSocket.OPEN) socket.send(JSON.stringify(content))
      if (socket.readyState === WebSocket.CLOSED) reopen()
    },
    reopen,
    close() {
      removeEventListener('online', reopen)
      drop()
    },
  }
}

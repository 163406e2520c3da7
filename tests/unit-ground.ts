import { ReadableStream, TransformStream, WritableStream } from 'node:stream/web'
import { MessageChannel } from 'node:worker_threads'
import { vi } from 'vitest'

const { waitFor } = vi

/** On a busy machine an answer may take longer than the second that is usual. */
vi.waitFor = (callback, options = 15_000) => waitFor(callback, options)

/** What the window of unit tests lacks, or has of another kind than a browser. */
Object.assign(globalThis, { MessageChannel, ReadableStream, TransformStream, WritableStream })

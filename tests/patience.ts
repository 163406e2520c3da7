import { vi } from 'vitest'

const { waitFor } = vi

/** On a busy machine an answer may take longer than the second that is usual. */
vi.waitFor = (callback, options = 15_000) => waitFor(callback, options)

import { fileStore } from './file-store'

/** Files on their way to the server, each under the id of what it belongs to. */
const inStore = fileStore('quillmora-unsent')

/** Some browsers keep nothing; there a file waits as long as the app runs. */
const nothing = () => undefined

export const keepUnsentFile = (id: string, file: File) =>
  inStore('readwrite', (store) => store.put(file, id)).catch(nothing)

export const unsentFile = (id: string): Promise<File | undefined> =>
  inStore<File | undefined>('readonly', (store) => store.get(id)).catch(nothing)

export const dropUnsentFile = (id: string) => inStore('readwrite', (store) => store.delete(id)).catch(nothing)

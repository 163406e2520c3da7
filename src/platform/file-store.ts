/**
 * Opens a browser database for one request at a time and turns the request's events into a
 * promise.
 */
const storeName = 'files'

/** A store of the browser's own, whose files outlive restarts. */
export const fileStore = (name: string) =>
  async function inStore<T>(mode: IDBTransactionMode, act: (store: IDBObjectStore) => IDBRequest<T>) {
    const opening = indexedDB.open(name)
    // Runs only while the database is new; the counted keys keep files in the order they were
    // added.
    opening.onupgradeneeded = () => opening.result.createObjectStore(storeName, { autoIncrement: true })
    const database = await settled(opening)
    try {
      return await settled(act(database.transaction(storeName, mode).objectStore(storeName)))
    } finally {
      // Closing waits for a transaction that is still being written.
      database.close()
    }
  }

const settled = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })

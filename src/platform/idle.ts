/** Runs once the app has nothing to do for the user. */
export const whenIdle = (run: () => void) => void (globalThis.requestIdleCallback ?? setTimeout)(run)

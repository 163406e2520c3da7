/** Lets a fault count as uncaught without stopping what called the faulty code. */
export function reportFault(fault: unknown) {
  queueMicrotask(() => {
    throw fault
  })
}

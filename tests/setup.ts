import type { TestProject } from 'vitest/node'
import { browserPath } from '../scripts/browser.mjs'
import { startBuiltApp } from '../scripts/setup.mjs'

declare module 'vitest' {
  interface ProvidedContext {
    address: string
  }
}

/** Lets the control page act. */
const raiser =
  (origin: string) =>
  async (action: string, chosen: object = {}) => {
    const url = `${origin}/_console/actions/${action}`
    const response = await fetch(url, { method: 'POST', headers: { origin }, body: JSON.stringify(chosen) })
    if (!response.ok) throw new Error(`The control page refused ${action}`)
  }

/** A server of its own with the production build, and what its control page can do. */
export async function startEdition() {
  const edition = await startBuiltApp()
  return { ...edition, raise: raiser(edition.address) }
}

/** One server for all end-to-end tests that raise nothing which reaches every phone. */
export default async function setup(project: TestProject) {
  process.env.CHROMIUM = browserPath()
  const { address, stop } = await startEdition()
  project.provide('address', address)
  return stop
}

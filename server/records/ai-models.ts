/*
 * Merges the assistant's tools into Firm, typed as in the API.
 */
import type { AiTools } from '../../src/api/ai-record.ts'

declare module '../firm.ts' {
  interface Firm {
    aiTools: AiTools
  }
}

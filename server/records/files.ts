import type { FileRecord } from '../../src/api/upload.ts'

export type { FileRecord }

/** Lets one client put files under a folder without the login. */
export interface UploadPolicy {
  accessid: string
  policy: string
  signature: string
  dir: string
}

declare module '../firm.ts' {
  interface Firm {
    files: FileRecord[]
    /** What is served below /files/, by its decoded path there. */
    contents: Map<string, Blob>
    uploadPolicies: UploadPolicy[]
  }
}

import type { ContractFile } from '@/api/case-form-record'
import type { UploadFileItem } from '@/utils/upload-slot'

const copiesOf = ({ paper_copies }: UploadFileItem) =>
  paper_copies ? { paper_copies: Number(paper_copies) } : {}

/** The files of an upload list as a case is sent with them: contracts by address, attachments by id. */
export const contractEntries = (files: UploadFileItem[] = []): ContractFile[] =>
  files.map((file) => ({ url: file.remoteUrl ?? file.url, ...copiesOf(file) }))

export const attachmentEntries = (files: UploadFileItem[] = []) =>
  files.map((file) => ({ id: file.id!, ...copiesOf(file) }))

export const lacksCopies = (files: ContractFile[]) => files.some(({ paper_copies }) => !paper_copies)

import type { UploadFile } from '@/utils/upload-slot'

/** What is said when one of the files has more bytes than it may. */
export const sizeFault = (files: Pick<UploadFile, 'filesize'>[], largest: number) =>
  files.some(({ filesize }) => filesize > largest)
    ? `文件大小不能超过${Math.round(largest / 1e6)}MB`
    : undefined

import type { FileRecord } from '@/api/upload'
import { takeHandedBackFiles } from '@/platform/launch'
import { onShow } from '@/platform/pages'
import { useDelayed } from './use-delayed'

/** Hands the page the files that the user has picked in the WeChat companion, a second after the return. */
export function useHandedBackFiles(take: (files: FileRecord[]) => void) {
  const later = useDelayed()
  onShow(() =>
    later(() => {
      const files = takeHandedBackFiles()
      if (files) take(files as FileRecord[])
    }, 1000),
  )
}

import { endingOf } from '@/utils/plain'

const types = 'jpg jpeg png doc docx txt pdf xlsx xls html pptx ppt zip rtf'.split(' ')

/** Why a file from WeChat may not join a library. */
export function fileFault(name: string): string | undefined {
  if (!name) return '文件名不能为空'
  const type = endingOf(name)
  if (!type) return `文件 ${name} 没有扩展名`
  return types.includes(type) ? undefined : `文件 ${name} 类型不支持`
}

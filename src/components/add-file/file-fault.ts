const types = 'jpg jpeg png doc docx txt pdf xlsx xls html pptx ppt zip rtf'.split(' ')

/** Why a file from WeChat may not join a library. */
export function fileFault(name: string): string | undefined {
  if (!name) return '文件名不能为空'
  if (!name.includes('.')) return `文件 ${name} 没有扩展名`
  const type = name.slice(name.lastIndexOf('.') + 1).toLowerCase()
  return types.includes(type) ? undefined : `文件 ${name} 类型不支持`
}

/*
 * Replaces a text sent as an address with what lies there. The promise resolves on failure too, so
 * callers look at `failure` instead of catching.
 */
import { httpRequest } from '@/platform/http'
import { safeAddress } from '@/platform/outside'

interface Published {
  content?: unknown
  fullText?: string
}

/** Texts can be sent as the address at which they lie; a failure leaves them out, and says why. */
export async function withContent<Record extends Published>(
  record: Record,
): Promise<{ record: Record; failure?: string }> {
  const field =
    record.content === undefined || record.content === null || record.content === '' ? 'fullText' : 'content'
  const address = record[field]
  if (typeof address !== 'string' || !address.startsWith('http')) return { record }
  const { text, failure } = await fetchText(address, field === 'content' ? '法条内容' : '全文内容')
  // After a failure the text is undefined, which keeps the bare address from being shown as the
  // body.
  return { record: { ...record, [field]: text }, failure }
}

const fetchText = (address: string, name: string) =>
  new Promise<{ text?: unknown; failure?: string }>((resolve) => {
    const url = safeAddress(address)
    const fail = () => resolve({ failure: `获取${name}出错` })
    if (!url) return fail()
    httpRequest({
      url,
      // Another status than 200 also arrives here, and gets its own message.
      success: ({ statusCode, data }) =>
        resolve(statusCode === 200 ? { text: data } : { failure: `获取${name}失败` }),
      fail,
    })
  })

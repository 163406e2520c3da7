/*
 * Uploads and downloads files with XMLHttpRequest and reports through success, fail and complete
 * callbacks. Both entry points open a request, pass it to one shared function that attaches
 * handlers, timeout and headers, and send it only afterwards, because headers can be set only
 * between opening and sending. They differ in which object reports progress and in how the outcome
 * is read after loading. Requests under way are held in a shared set, through which the end of a
 * login aborts them.
 */
import { config } from '@/config'
import { decodeAddress } from '@/utils/plain'
import { on } from './bus'
import { fileAddress, fileAt, safeFileName } from './files'
import type { Handlers, RequestTask } from './http'

export interface TransferProgress {
  /** Percent. */
  progress: number
  bytes: number
  totalBytes: number
}

export interface TransferTask extends RequestTask {
  onProgressUpdate(listener: (progress: TransferProgress) => void): void
}

interface TransferOptions<Outcome> extends Handlers<Outcome> {
  url: string
  header?: Record<string, string>
  timeout?: number
}

export interface UploadOptions extends TransferOptions<UploadResult> {
  filePath: string
  name?: string
  formData?: Record<string, string | number>
}

export interface UploadResult {
  statusCode: number
  data: string
}

export interface DownloadOptions extends TransferOptions<DownloadResult> {
  filename?: string
}

interface DownloadResult {
  statusCode: number
  tempFilePath: string
}

export function uploadFile(options: UploadOptions): TransferTask {
  const request = new XMLHttpRequest()
  request.open('POST', options.url)
  const file = fileAt(options.filePath)
  const form = new FormData()
  for (const [name, value] of Object.entries(options.formData ?? {})) form.append(name, String(value))
  if (file) form.append(options.name ?? 'file', file, file.name)
  const task = transfer('uploadFile', request, request.upload, options, () => ({
    statusCode: request.status,
    data: request.responseText,
  }))
  // Without a file nothing is sent; the error event takes the usual failure path, but in a
  // microtask, so the caller holds the task before its fail callback runs.
  if (file) request.send(form)
  else queueMicrotask(() => request.dispatchEvent(new ProgressEvent('error')))
  return task
}

export function downloadFile(options: DownloadOptions): TransferTask {
  const request = new XMLHttpRequest()
  request.open('GET', options.url)
  request.responseType = 'blob'
  const task = transfer('downloadFile', request, request, options, () => {
    const { response, status } = request
    const name = safeFileName(options.filename || nameIn(options.url))
    return {
      statusCode: status,
      tempFilePath: fileAddress(new File([response], name, { type: response.type })),
    }
  })
  request.send()
  return task
}

/**
 * Holds a request from its setup until it has loaded or failed.
 */
const running = new Set<XMLHttpRequest>()
/** What a user has begun does not arrive in the name of the next one. */
on('login-ended', () => running.forEach((request) => request.abort()))

const nameIn = (url: string) => decodeAddress(new URL(url, location.href).pathname.split('/').pop() ?? '')

function transfer<Outcome>(
  call: string,
  request: XMLHttpRequest,
  source: XMLHttpRequestEventTarget,
  options: TransferOptions<Outcome>,
  outcome: () => Outcome,
): TransferTask {
  const listeners: ((progress: TransferProgress) => void)[] = []
  running.add(request)
  const end = () => {
    running.delete(request)
    options.complete?.()
  }
  const failWith = (reason: string) => () => {
    options.fail?.({ errMsg: `${call}:fail ${reason}` })
    end()
  }
  const patience = options.timeout ?? config.networkTimeout
  // The browser counts a timeout from the sending, so the time already spent is added at each
  // progress event: with a patience of 10 s, progress after 8 s moves the limit to 18 s.
  const begun = Date.now()
  source.onprogress = ({ loaded, total }: ProgressEvent) => {
    // A large file may take its time as long as it moves.
    request.timeout = Date.now() - begun + patience
    // The total is 0 while the length is unknown, and the percentage then stays 0.
    const progress = total ? Math.floor((loaded / total) * 100) : 0
    listeners.forEach((listener) => listener({ progress, bytes: loaded, totalBytes: total }))
  }
  // An HTTP error status such as 404 also ends here, so success callbacks have to look at
  // statusCode.
  request.onload = () => {
    options.success?.(outcome())
    end()
  }
  request.onerror = failWith('network error')
  request.ontimeout = failWith('timeout')
  request.onabort = failWith('abort')
  request.timeout = patience
  for (const [name, value] of Object.entries(options.header ?? {})) request.setRequestHeader(name, value)
  return {
    abort: () => request.abort(),
    onProgressUpdate: (listener) => void listeners.push(listener),
  }
}

import { fileAddress } from './files'

/** What every phone and browser can play. */
const shared = 'audio/mp4;codecs=mp4a.40.2'
/** Enough for speech, and small without compression. */
const waveRate = 16_000

export interface Recording {
  /** Gives the sound's local address. */
  stop(): Promise<string>
  cancel(): void
}

/** Records from when the user has allowed it; rejects when he refuses, or where there is no microphone. */
export async function startRecording(): Promise<Recording> {
  const stream = await navigator.mediaDevices.getUserMedia({ audio: { channelCount: 1 } })
  const mimeType = MediaRecorder.isTypeSupported(shared) ? shared : undefined
  const recorder = new MediaRecorder(stream, { mimeType, audioBitsPerSecond: 192_000 })
  const pieces: Blob[] = []
  recorder.ondataavailable = ({ data }) => pieces.push(data)
  const ended = new Promise((resolve) => (recorder.onstop = resolve))
  recorder.start()

  function cancel() {
    if (recorder.state !== 'inactive') recorder.stop()
    stream.getTracks().forEach((track) => track.stop())
  }

  return {
    cancel,
    async stop() {
      cancel()
      await ended
      const sound = new Blob(pieces)
      return fileAddress(
        mimeType ? new File([sound], `${Date.now()}.m4a`, { type: 'audio/mp4' }) : await toWave(sound),
      )
    },
  }
}

async function toWave(sound: Blob): Promise<File> {
  const decoder = new OfflineAudioContext(1, 1, waveRate)
  const samples = (await decoder.decodeAudioData(await sound.arrayBuffer())).getChannelData(0)
  return new File([waveHeader(samples.length), Int16Array.from(samples, toInteger)], `${Date.now()}.wav`, {
    type: 'audio/wav',
  })
}

const toInteger = (sample: number) => Math.max(-1, Math.min(1, sample)) * 0x7fff

/** Of one channel with two bytes for each sample. */
function waveHeader(samples: number): DataView<ArrayBuffer> {
  const header = new DataView(new ArrayBuffer(44))
  const write = (offset: number, text: string) =>
    [...text].forEach((letter, index) => header.setUint8(offset + index, letter.charCodeAt(0)))
  write(0, 'RIFF')
  header.setUint32(4, 36 + samples * 2, true)
  write(8, 'WAVEfmt ')
  header.setUint32(16, 16, true)
  header.setUint16(20, 1, true)
  header.setUint16(22, 1, true)
  header.setUint32(24, waveRate, true)
  header.setUint32(28, waveRate * 2, true)
  header.setUint16(32, 2, true)
  header.setUint16(34, 16, true)
  write(36, 'data')
  header.setUint32(40, samples * 2, true)
  return header
}

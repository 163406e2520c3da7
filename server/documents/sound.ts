/**
 * Writes a 44-byte WAV header and then one byte for each sample, so two seconds take 16,000 bytes
 * of sound.
 */
const rate = 8000

/** Somebody hums for so many seconds, as a WAV file. */
export function sound(seconds: number): Uint8Array<ArrayBuffer> {
  const length = seconds * rate
  const file = Buffer.alloc(44 + length)
  file.write('RIFF')
  // Counts what follows this field: the whole file less its first eight bytes.
  file.writeUInt32LE(36 + length, 4)
  file.write('WAVEfmt ', 8)
  file.writeUInt32LE(16, 16)
  // Plain samples, one channel.
  file.writeUInt16LE(1, 20)
  file.writeUInt16LE(1, 22)
  file.writeUInt32LE(rate, 24)
  file.writeUInt32LE(rate, 28)
  file.writeUInt16LE(1, 32)
  file.writeUInt16LE(8, 34)
  file.write('data', 36)
  file.writeUInt32LE(length, 40)
  for (let sample = 0; sample < length; sample++) {
    const time = sample / rate
    const syllable = Math.abs(Math.sin(time * 2.4 * Math.PI))
    const pitch = 150 + 30 * Math.sin(time * 1.3)
    // Eight-bit samples are unsigned with silence at 128, so the hum stays between 78 and 178.
    file[44 + sample] = 128 + Math.round(50 * syllable * Math.sin(2 * Math.PI * pitch * time))
  }
  return new Uint8Array(file)
}

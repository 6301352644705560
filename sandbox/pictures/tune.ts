import { Buffer } from 'node:buffer'

const rate = 16_000
const beat = 0.55

/** The birthday song: semitones above its first note, and how many beats each lasts. */
const notes = [0, 0, 2, 0, 5, 4, 0, 0, 2, 0, 7, 5, 0, 0, 12, 9, 5, 4, 2, 10, 10, 9, 5, 7, 5]
const beats = [0.75, 0.25, 1, 1, 1, 2, 0.75, 0.25, 1, 1, 1, 2, 0.75, 0.25, 1, 1, 1, 1, 2, 0.75, 0.25, 1, 1, 1, 3]

/** As a music box plays it, in a WAV file of one channel and eight bits. */
export function birthdayTune(): Buffer {
  const samples = notes.flatMap((note, index) => Array.from({ length: rate * beat * beats[index] }, (_, at) =>
    128 + 50 * Math.exp(-4 * at / rate) * Math.sin(2 * Math.PI * 523 * 2 ** (note / 12) * at / rate)))
  const head = Buffer.from('RIFF....WAVEfmt ....................data....')
  for (const [offset, value] of [[4, 36 + samples.length], [16, 16], [20, 0x1_0001], [24, rate], [28, rate], [32, 0x8_0001], [40, samples.length]])
    head.writeUInt32LE(value, offset)
  return Buffer.concat([head, Buffer.from(samples)])
}

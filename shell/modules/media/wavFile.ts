/**
 * Writes a WAV header of 44 bytes and after it the samples, as 16-bit numbers of one channel, low
 * byte first.
 */
const HEADER = 44;

/** Sound as a file that everything plays. The samples go from -1 to 1. */
export function wavFile(samples: Float32Array, rate: number) {
  const bytes = new DataView(new ArrayBuffer(HEADER + 2 * samples.length));
  const words: [place: number, word: string][] = [
    [0, 'RIFF'],
    [8, 'WAVEfmt '],
    [36, 'data'],
  ];
  for (const [place, word] of words) {
    for (const [index, letter] of [...word].entries()) {
      bytes.setUint8(place + index, letter.charCodeAt(0));
    }
  }
  // This size leaves out the first 8 bytes: 16000 samples make 32044 bytes in all, and 32036 here.
  bytes.setUint32(4, bytes.byteLength - 8, true);
  bytes.setUint32(16, 16, true);
  bytes.setUint16(20, 1, true); // not compressed
  bytes.setUint16(22, 1, true); // one channel
  bytes.setUint32(24, rate, true);
  bytes.setUint32(28, 2 * rate, true);
  bytes.setUint16(32, 2, true); // bytes a sample
  bytes.setUint16(34, 16, true);
  bytes.setUint32(40, 2 * samples.length, true);
  samples.forEach((sample, index) => {
    // Limited first, since a larger value would wrap round to the other sign: 1.2 is written as
    // 32767, like 1.
    bytes.setInt16(HEADER + 2 * index, Math.max(-1, Math.min(1, sample)) * 0x7fff, true);
  });
  return new Blob([bytes], { type: 'audio/wav' });
}

/*
 * Runs the browser's audio player on a real clip made in memory, from play through pause and seek
 * to its end and release, and on an address that can't be loaded.
 */
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { openAudio } from './AudioPlayer';

/** Silence, as the address of a WAV file. */
function silence(seconds: number) {
  const rate = 8000;
  // One byte per sample on one channel: 4 seconds make 32000 bytes.
  const size = rate * seconds;
  const header = new DataView(new ArrayBuffer(44));
  const put = (offset: number, text: string) =>
    [...text].forEach(
      (letter, index) => void header.setUint8(offset + index, letter.charCodeAt(0)),
    );
  put(0, 'RIFF');
  // The RIFF size leaves out its own first 8 bytes, so it is the other 36 of the header plus the
  // samples. WAV numbers are little-endian, hence each true.
  header.setUint32(4, 36 + size, true);
  put(8, 'WAVEfmt ');
  header.setUint32(16, 16, true);
  header.setUint16(20, 1, true);
  header.setUint16(22, 1, true);
  header.setUint32(24, rate, true);
  header.setUint32(28, rate, true);
  header.setUint16(32, 1, true);
  header.setUint16(34, 8, true);
  put(36, 'data');
  header.setUint32(40, size, true);
  // Samples of 8 bits are unsigned, so silence is the midpoint 128, not 0.
  const samples = new Uint8Array(size).fill(128);
  return URL.createObjectURL(new Blob([header, samples], { type: 'audio/wav' }));
}

test('the browser plays a clip, moves in it and tells its end', async () => {
  await userEvent.click(document.body); // browsers stay silent until somebody has touched the page
  const ended = vi.fn();
  const player = openAudio(silence(4), ended);
  await player.play();
  await expect.poll(player.progress).toBeGreaterThan(0);
  player.pause();
  // Moves to 3.8 of 4 seconds, so the end comes soon after playing on.
  player.seek(0.95);
  expect(await player.progress()).toBeCloseTo(0.95);
  expect(ended).not.toHaveBeenCalled();
  await player.play();
  await expect.poll(() => ended.mock.calls).toHaveLength(1);
  player.release();
  expect(ended).toHaveBeenCalledOnce();
});

test('what cannot be loaded is not played', async () => {
  await expect(openAudio('/no/such.mp3', vi.fn()).play()).rejects.toThrow();
});

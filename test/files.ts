import { expect, vi } from 'vitest';
// The shell fetches these when they are wanted, which takes a busy machine longer than a test waits.
import '../shell/modules/dialogs/chooseAction';
import '../shell/modules/media/pickMedia';
import '../shell/modules/media/recordAudio';

/** A real picture; `size` makes the file that many bytes longer. */
export async function picture(ink = 'teal', size = 0) {
  const canvas = new OffscreenCanvas(40, 30);
  const brush = canvas.getContext('2d')!;
  brush.fillStyle = ink;
  brush.fillRect(0, 0, 40, 30);
  const drawn = await canvas.convertToBlob();
  return new File([drawn, new Uint8Array(size)], `${ink}.png`, { type: 'image/png' });
}

// The browser's own dialog stays closed: nobody could answer it.
const { click } = HTMLInputElement.prototype;
HTMLInputElement.prototype.click = function () {
  if (this.type !== 'file') click.call(this);
};

const dialog = () => document.querySelector<HTMLInputElement>('body > input[type=file]');

/** Chooses the files that the app asks for, or is about to ask for. */
export async function choose(...files: File[]) {
  await expect.poll(dialog).toBeTruthy();
  const chosen = new DataTransfer();
  for (const file of files) chosen.items.add(file);
  const input = dialog()!;
  input.files = chosen.files;
  input.dispatchEvent(new Event('change'));
}

/** The device's microphone hears a tone. */
export function plugInMicrophone() {
  const hum = new AudioContext();
  const microphone = hum.createMediaStreamDestination();
  const tone = hum.createOscillator();
  tone.connect(microphone);
  tone.start();
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockResolvedValue(microphone.stream);
}

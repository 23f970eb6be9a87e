import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import wasm from 'zxing-wasm/reader/zxing_reader.wasm?url';
import { redrawn } from '../modules/media/redrawn';

prepareZXingModule({ overrides: { locateFile: () => wasm } });

const CAMERA = { facingMode: 'environment', width: { ideal: 1280 } };
const PAUSE = 100;

/** What the first code in a picture says. */
export const codeIn = async (picture: string) =>
  (await readBarcodes(await redrawn(picture, {})))[0]?.text;

/** Shows what the camera sees, and tells of the code in it, over and over. Resolves with whether there is a camera. */
export async function readCodes(
  video: HTMLVideoElement,
  onRead: (text: string) => void,
  left: AbortSignal,
) {
  const devices = navigator.mediaDevices as MediaDevices | undefined; // none on an insecure page
  const camera = await devices?.getUserMedia({ video: CAMERA }).catch(() => undefined);
  if (!camera) return false;
  const stop = () => {
    for (const track of camera.getTracks()) track.stop();
  };
  if (left.aborted) stop();
  else left.addEventListener('abort', stop);
  video.srcObject = camera;

  const brush = new OffscreenCanvas(1, 1).getContext('2d', { willReadFrequently: true });
  async function look() {
    if (left.aborted) return;
    const { videoWidth: width, videoHeight: height } = video;
    if (brush && width) {
      Object.assign(brush.canvas, { width, height });
      brush.drawImage(video, 0, 0);
      const [code] = await readBarcodes(brush.getImageData(0, 0, width, height)).catch(() => []);
      if (code?.text && !left.aborted) onRead(code.text);
    }
    setTimeout(look, PAUSE);
  }
  look();
  return true;
}

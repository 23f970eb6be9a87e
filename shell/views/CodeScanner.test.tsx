/*
 * Tests scanning from both ends. In the first test a code drawn by the app is painted onto a
 * canvas whose stream takes the camera's place, so drawing and reading check each other. In the
 * second the camera is refused, and the text goes through the dialog of the simulated phone
 * instead.
 */
import { View } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { CodeScanner } from '../../src/common/codes/CodeScanner';
import { QrCode } from '../../src/common/codes/QrCode';
import { ScanView } from '../../src/common/codes/ScanView';
import { app, openScreen } from '../../test/openPage';
import '../modules/dialogs/actOnPhone';
import './readCodes';

afterEach(() => void vi.restoreAllMocks());
const SCANNER = { width: 200, height: 200 };

test('the camera reads a code that the app has drawn, and again when another is asked for', async () => {
  const canvas = document.createElement('canvas');
  [canvas.width, canvas.height] = [320, 320];
  const brush = canvas.getContext('2d')!;
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockResolvedValue(canvas.captureStream(20));
  const onRead = vi.fn();
  const answers = [Promise.withResolvers<boolean>(), Promise.withResolvers<boolean>()];
  // The call at hand is already counted, so the first one gets `answers[0]`. Holding the promises
  // open lets the test decide when the app is done with a code.
  onRead.mockImplementation(() => answers[onRead.mock.calls.length - 1].promise);
  await openScreen(() => (
    <>
      <QrCode text="01234567" size={200} />
      <View style={SCANNER}>
        <ScanView onRead={onRead} />
      </View>
    </>
  ));
  await expect.poll(() => document.querySelector('svg[viewBox] path[fill="#000"]')).toBeTruthy();
  const drawn = document.querySelector('path[fill="#000"]')!.closest('svg')!;
  const picture = new Image();
  // The markup has to be encoded: a bare '#', as in the fill colour, would end the data URL.
  picture.src = `data:image/svg+xml,${encodeURIComponent(new XMLSerializer().serializeToString(drawn))}`;
  await picture.decode();
  // The stream gets a new frame only when the canvas is painted, so the picture is drawn again and
  // again. The white ground leaves a margin of 10 pixels around the code: 320 - 300, halved.
  const film = setInterval(() => {
    brush.fillStyle = '#fff';
    brush.fillRect(0, 0, 320, 320);
    brush.drawImage(picture, 10, 10, 300, 300);
  }, 50);
  await expect.poll(() => onRead.mock.calls).toEqual([['01234567']]);
  // Time for several more frames of the same code, none of which may be reported while the first
  // answer is pending.
  await new Promise((later) => setTimeout(later, 400));
  expect(onRead).toHaveBeenCalledTimes(1);
  answers[0].resolve(true); // it is still held up
  await expect.poll(() => onRead.mock.calls).toHaveLength(2);
  // The interval would otherwise go on painting after the test.
  clearInterval(film);
});

test('without a camera, a simulated phone holds a code up', async () => {
  // The refusal makes the scanner swap its video for the button tapped below.
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockRejectedValue(new Error('none'));
  const onRead = vi.fn();
  await openScreen(() => <CodeScanner style={SCANNER} onRead={onRead} />);
  await app.tap('没有相机，点此出示一个码');
  await app.type('内容', '01234567');
  await app.tap('出示');
  await expect.poll(() => onRead.mock.calls).toEqual([['01234567']]);
});

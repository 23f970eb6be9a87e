import type { Page } from 'playwright';

/** Runs in a page: whether a picture shows the red ground of the page at its left edge. */
async function isBlank(jpeg: string) {
  const picture = await createImageBitmap(await (await fetch(jpeg)).blob());
  const canvas = new OffscreenCanvas(1, picture.height);
  const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
  context.drawImage(picture, -3, 0);
  const { data } = context.getImageData(0, 0, 1, picture.height);
  return data.some((red, place) => place % 4 === 0 && red > 180 && data[place + 1] < 100);
}

/** Scrolls down with the wheel, and tells which share of the painted frames lacks rows. */
export async function blankFrames(page: Page, distance: number, seconds: number) {
  const devtools = await page.context().newCDPSession(page);
  const frames: string[] = [];
  devtools.on('Page.screencastFrame', ({ data, sessionId }) => {
    frames.push(`data:image/jpeg;base64,${data}`);
    devtools.send('Page.screencastFrameAck', { sessionId });
  });
  await devtools.send('Page.startScreencast', { format: 'jpeg', quality: 30 });
  await devtools.send('Input.synthesizeScrollGesture', {
    x: 150,
    y: 600,
    yDistance: -distance,
    speed: distance / seconds,
    gestureSourceType: 'mouse',
    preventFling: true,
  });
  await devtools.send('Page.stopScreencast');
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  const blank = await Promise.all(frames.map((frame) => page.evaluate(isBlank, frame)));
  return blank.filter(Boolean).length / frames.length;
}

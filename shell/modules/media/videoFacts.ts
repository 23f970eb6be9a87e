/** What a video shows at the moment, as a picture. */
export function frameOf(video: HTMLVideoElement) {
  const canvas = new OffscreenCanvas(video.videoWidth, video.videoHeight);
  canvas.getContext('2d')?.drawImage(video, 0, 0);
  return canvas.convertToBlob({ type: 'image/jpeg' });
}

/** A video's length in seconds and its first frame, as far as this browser can play it. */
export async function videoFacts(path: string) {
  const video = document.createElement('video');
  const ready = Promise.withResolvers<void>();
  video.onloadeddata = () => ready.resolve();
  video.onerror = () => ready.reject(video.error);
  setTimeout(ready.reject, 5000); // some browsers load nothing before it is played
  Object.assign(video, { muted: true, playsInline: true, preload: 'auto', src: path });
  try {
    await ready.promise;
    const duration = Number.isFinite(video.duration) ? video.duration : undefined;
    return { duration, frame: await frameOf(video) };
  } catch {
    return {};
  } finally {
    video.src = '';
  }
}

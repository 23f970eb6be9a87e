import type { RefObject } from 'react';

/** Chromium tells a clamped text's display as "flow-root", with which its copy would lose the "…". */
function keepClamp(copy: Node) {
  if (copy instanceof HTMLElement && Number(copy.style.webkitLineClamp)) {
    copy.style.display = '-webkit-box';
  }
}

/** A page may show pictures of other hosts, but not fetch them: they are drawn anew. */
async function fromElsewhere(address: string) {
  if (!/^https?:/.test(address) || new URL(address).origin === location.origin) return false;
  const picture = new Image();
  picture.crossOrigin = 'anonymous';
  picture.src = address;
  await picture.decode();
  const canvas = document.createElement('canvas');
  [canvas.width, canvas.height] = [picture.naturalWidth, picture.naturalHeight];
  canvas.getContext('2d')?.drawImage(picture, 0, 0);
  return canvas.toDataURL();
}

/** The view as a picture with three pixels a point, on screen or off it. Answers with its address, or its content. */
export async function captureRef(
  view: RefObject<unknown>,
  { result }: { result?: 'tmpfile' | 'base64' } = {},
) {
  const { domToBlob, domToDataUrl } = await import('modern-screenshot');
  const drawn = view.current as HTMLElement;
  const look = { scale: 3, onCloneEachNode: keepClamp, fetchFn: fromElsewhere };
  if (result === 'base64') return (await domToDataUrl(drawn, look)).split(',')[1];
  return URL.createObjectURL(await domToBlob(drawn, look));
}

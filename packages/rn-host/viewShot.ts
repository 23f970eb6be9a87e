import type { RefObject } from 'react';

/** Chromium tells a clamped text's display as "flow-root", with which its copy would lose the "…". */
function keepClamp(copy: Node) {
  if (copy instanceof HTMLElement && Number(copy.style.webkitLineClamp)) {
    copy.style.display = '-webkit-box';
  }
}

/** The view as a picture with three pixels a point, on screen or off it. Answers with its address, or its content. */
export async function captureRef(
  view: RefObject<unknown>,
  { result }: { result?: 'tmpfile' | 'base64' } = {},
) {
  const { domToBlob, domToDataUrl } = await import('modern-screenshot');
  const drawn = view.current as HTMLElement;
  const look = { scale: 3, onCloneEachNode: keepClamp };
  if (result === 'base64') return (await domToDataUrl(drawn, look)).split(',')[1];
  return URL.createObjectURL(await domToBlob(drawn, look));
}

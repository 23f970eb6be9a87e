interface Options {
  /** Such as "jpeg". */
  format?: string;
  /** So many quarter turns to the right. */
  quarters?: number;
}

/** A picture drawn anew, as a file. */
export async function redrawn(address: string, { format = 'jpeg', quarters = 0 }: Options) {
  const picture = new Image();
  picture.crossOrigin = 'anonymous'; // else one of another host can be looked at, but not kept
  picture.src = address;
  await picture.decode();
  const { naturalWidth: width, naturalHeight: height } = picture;
  const isAcross = quarters % 2 === 1;
  const canvas = new OffscreenCanvas(isAcross ? height : width, isAcross ? width : height);
  const brush = canvas.getContext('2d');
  brush?.translate(canvas.width / 2, canvas.height / 2);
  brush?.rotate((quarters * Math.PI) / 2);
  brush?.drawImage(picture, -width / 2, -height / 2);
  return canvas.convertToBlob({ type: `image/${format}` });
}

interface Options {
  /** Such as "jpeg". */
  format?: string;
  /** After a quarter turn to the right. */
  turned?: boolean;
}

/** A picture drawn anew, as a file. */
export async function redrawn(address: string, { format = 'jpeg', turned }: Options) {
  const picture = new Image();
  picture.src = address;
  await picture.decode();
  const { naturalWidth: width, naturalHeight: height } = picture;
  const canvas = new OffscreenCanvas(turned ? height : width, turned ? width : height);
  const brush = canvas.getContext('2d');
  if (turned) {
    brush?.translate(height, 0);
    brush?.rotate(Math.PI / 2);
  }
  brush?.drawImage(picture, 0, 0);
  return canvas.convertToBlob({ type: `image/${format}` });
}

import { sumBy } from 'es-toolkit';
import { type AttachmentItem, isMedia } from '../../common/attachments/AttachmentItem';

export interface PlacedPicture {
  item: AttachmentItem;
  height: number;
}
interface Placed {
  width: number;
  columns: PlacedPicture[][];
}

export const CARD_WIDTH = 295;
export const GAP = 10;
const LONGEST = 1600;

/**
 * Where the pictures and videos of an item stand on the card that shares it: one under the other, or
 * in two columns at half their size when that would grow too long. What has no room there is left off.
 */
export function placePictures(attachments: AttachmentItem[]): Placed {
  const pictures = attachments.flatMap((item) => {
    const { url, width = 0, height = 0 } = item;
    const isDrawn = isMedia(item) && url && width && height;
    return isDrawn ? { item, height: (height / width) * CARD_WIDTH } : [];
  });
  if (pictures.length === 1) {
    const [{ item, height }] = pictures;
    return { width: CARD_WIDTH, columns: [[{ item, height: Math.min(height, LONGEST) }]] };
  }
  if (sumBy(pictures, ({ height }) => height + GAP) <= LONGEST) {
    return { width: CARD_WIDTH, columns: [pictures] };
  }

  const columns = [0, 1].map(() => ({ length: 0, pictures: [] as PlacedPicture[] }));
  const [left, right] = columns;
  for (const { item, height } of pictures) {
    const shorter = right.length < left.length ? right : left;
    const length = shorter.length + height + GAP;
    if (length > LONGEST) continue;
    shorter.length = length;
    shorter.pictures.push({ item, height: height / 2 });
  }
  return { width: (CARD_WIDTH - GAP) / 2, columns: columns.map(({ pictures }) => pictures) };
}

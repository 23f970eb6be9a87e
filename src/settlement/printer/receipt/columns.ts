/** What a line of the receipt printer holds. */
export const COLUMNS = 31;

/** How many columns a text takes: a Chinese character takes two. */
export const getNumberPoints = (text: string) =>
  Array.from(text).reduce((width, sign) => width + widthOf(sign), 0);

const widthOf = (sign: string) => (sign <= '\x7f' ? 1 : 2);

/** Cuts a text where the next sign would make a piece larger than `limit`. */
function cut(text: string, limit: number, sizeOf: (sign: string) => number) {
  const pieces: string[] = [];
  let [piece, size] = ['', 0];
  for (const sign of text) {
    if (size + sizeOf(sign) > limit) {
      pieces.push(piece);
      [piece, size] = ['', 0];
    }
    piece += sign;
    size += sizeOf(sign);
  }
  return piece ? [...pieces, piece] : pieces;
}

export const splitByDisplayWidth = (text: string, columns: number) => cut(text, columns, widthOf);

/** Pieces of so many UTF-16 units; no sign is torn apart. */
export const splitByLength = (text: string, length: number) =>
  cut(text, length, (sign) => sign.length);

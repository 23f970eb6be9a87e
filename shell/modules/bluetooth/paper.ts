/** A text as the printer prints it. */
export interface Print {
  text: string;
  isBold: boolean;
  /** How many times as large as usual. */
  size: number;
  /** It stands at the right end of its line. */
  isAtEnd: boolean;
}
export interface PaperLine {
  /** 0 left, 1 centred, 2 right. */
  alignment: number;
  prints: Print[];
}

const [ESC, GS, LINE_FEED] = [27, 29, 10];
/** How many bytes a command has, by its second one. */
const LENGTHS: Record<number, number> = {
  [ESC * 256 + 64]: 2, // begin anew
  [ESC * 256 + 50]: 2, // the usual line spacing
  [ESC * 256 + 36]: 4, // place what follows
  [GS * 256 + 80]: 4, // the unit of such places
};

/** What a receipt printer makes of the bytes that it gets. */
export function readPaper(bytes: number[]) {
  const lines: PaperLine[] = [];
  let [alignment, isBold, size, isAtEnd] = [0, false, 1, false];
  let line: Print[] = [];
  const feed = () => {
    lines.push({ alignment, prints: line });
    line = [];
    isAtEnd = false;
  };
  for (let at = 0; at < bytes.length; ) {
    const [sign, kind, value] = bytes.slice(at, at + 3);
    if (sign === LINE_FEED) {
      feed();
      at++;
    } else if (sign === ESC || sign === GS) {
      if (sign === ESC && kind === 97) alignment = value;
      if (sign === ESC && kind === 69) isBold = value === 1;
      if (sign === ESC && kind === 36) isAtEnd = true;
      if (sign === ESC && kind === 100) for (let count = 0; count < value; count++) feed();
      if (sign === GS && kind === 33) size = (value & 15) + 1;
      at += LENGTHS[sign * 256 + kind] ?? 3;
    } else {
      const end = bytes.findIndex(
        (byte, place) => place >= at && [ESC, GS, LINE_FEED].includes(byte),
      );
      const text = bytes.slice(at, end < 0 ? undefined : end);
      line.push({ text: new TextDecoder().decode(new Uint8Array(text)), isBold, size, isAtEnd });
      at += text.length;
    }
  }
  return lines;
}

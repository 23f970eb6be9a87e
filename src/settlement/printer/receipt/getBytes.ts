/*
 * Encodes print commands as the ESC/POS bytes a receipt printer understands. Each command becomes
 * one or more byte lists, and `getBytes` joins these in order without merging them, so that a
 * caller can send them as separate writes. Text is encoded by the native module.
 */
import { IS_ANDROID } from '../../../app/NativeUtils/system';
import { getTextByte } from '../PrinterUtils';
import { splitByLength } from './columns';
import type { PrintCommand } from './PrintCommand';

const [ESC, GS, LINE_FEED] = [27, 29, 10];
/** Longer texts go out in several writes. */
const LONGEST = 40;

const initPrinter = () => [ESC, 64];
const printAndFeedLines = (lines: number) => [ESC, 100, lines];
const setLineSpacing = (height: number) => [ESC, 51, height];
const setDefaultLineSpacing = () => [ESC, 50];
/**
 * An alignment other than 0, 1 or 2 falls back to left.
 */
const setTextAlignment = (alignment: number) => [
  ESC,
  97,
  [0, 1, 2].includes(alignment) ? alignment : 0,
];
const setBold = (is_bold: boolean) => [ESC, 69, is_bold ? 1 : 0];

const bytesOf = (text: string) => {
  // The bytes come as decimal numbers joined by commas. Empty text is handled apart, since
  // splitting '' would give one NaN.
  const bytes = getTextByte(text);
  return bytes ? bytes.split(',').map((byte) => Number.parseInt(byte, 10)) : [];
};

/** A text, after what places it on its line. */
const setText = (
  { text = '', font_size = 0, is_bold = false, is_not_line_break }: PrintCommand,
  place: number[] = [],
) => [
  ...(is_bold ? setBold(true) : []),
  ...place,
  GS,
  33,
  font_size,
  ...bytesOf(text),
  ...(is_bold ? setBold(false) : []),
  ...(is_not_line_break ? [] : [LINE_FEED]),
];

/** Counts in sevenths of an inch, from the start of the line. */
const placeAtEnd = (points: number) => [GS, 80, 7, 0, ESC, 36, Math.trunc(15 - points), 0];

function listsOf(command: PrintCommand): number[][] {
  const { esc, num = 0, text = '', points = 0 } = command;
  switch (esc) {
    case 'init':
      return [initPrinter()];
    case 'print_blank_lines':
      return [printAndFeedLines(num)];
    case 'set_line_height':
      return [setLineSpacing(num)];
    case 'set_default_line_height':
      return [setDefaultLineSpacing()];
    case 'set_text_alignment':
      return [setTextAlignment(num)];
    // With 3.5 points the position is 15 - 3.5, truncated to 11. The space that `amountRow` puts
    // before an odd width fills the column this gains, so odd and even widths end at the same
    // edge.
    case 'set_text_position':
      return [setText(command, placeAtEnd(points))];
    case 'set_text': {
      // A text of 41 units becomes pieces of 40 and 1. Only the last piece ends the line, so the
      // paper shows one continuous text. Texts that go on are not cut.
      if (command.is_not_line_break || text.length <= LONGEST) return [setText(command)];
      const pieces = splitByLength(text, LONGEST);
      return pieces.map((piece, place) =>
        setText({ ...command, text: piece, is_not_line_break: place < pieces.length - 1 }),
      );
    }
    default:
      return [];
  }
}

/** What the printer is sent, one list of bytes for each write. */
export const getBytes = (commands: PrintCommand[]) => [
  ...commands.flatMap(listsOf),
  ...(IS_ANDROID ? [[GS, 114, 1]] : []),
];

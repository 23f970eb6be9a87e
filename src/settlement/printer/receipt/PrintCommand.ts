/** One step of a receipt. */
export interface PrintCommand {
  esc:
    | 'init'
    | 'print_blank_lines'
    | 'set_line_height'
    | 'set_default_line_height'
    | 'set_text_alignment'
    | 'set_text'
    | 'set_text_position';
  /** How many lines, how high they are, or the alignment: 0 left, 1 centred, 2 right. */
  num?: number;
  text?: string;
  font_size?: FontSize;
  is_bold?: boolean;
  /** What comes next stands on the same line. */
  is_not_line_break?: boolean;
  /** Half the columns of a text that is placed at the right end of its line. */
  points?: number;
  /** How the preview draws a line that parts others. */
  style?: 'separator1' | 'separator2' | 'separator3';
}

/** As the printer is told: how many times as wide, and as high. */
const ZPFontSizeTitleSmall = 0;
export const ZPFontSizeTitleMiddle = 0x11;
export const ZPFontSizeTitleBig = 0x22;
export type FontSize =
  typeof ZPFontSizeTitleSmall | typeof ZPFontSizeTitleMiddle | typeof ZPFontSizeTitleBig;

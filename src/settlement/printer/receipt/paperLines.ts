import type { PrintCommand } from './PrintCommand';

/** A printed line: nothing on a blank one. */
export interface PaperLine {
  /** 0 left, 1 centred, 2 right. */
  alignment: number;
  texts: PrintCommand[];
}

/** The lines that the commands leave on the paper. */
export function paperLines(commands: PrintCommand[]) {
  const lines: PaperLine[] = [];
  let alignment = 0;
  for (const command of commands) {
    const { esc, num = 0 } = command;
    if (esc === 'set_text_alignment') alignment = num;
    else if (esc === 'print_blank_lines') {
      lines.push(...Array.from({ length: num }, () => ({ alignment, texts: [] })));
    } else if (esc === 'set_text' || esc === 'set_text_position') {
      const last = lines.at(-1);
      if (last?.texts.at(-1)?.is_not_line_break) last.texts.push(command);
      else lines.push({ alignment, texts: [command] });
    }
  }
  return lines;
}

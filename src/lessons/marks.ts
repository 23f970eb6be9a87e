/**
 * What a missed lesson can be marked with, and all that hangs on it. A new mark has to say all of this,
 * and then the compiler tells where else it needs a word.
 */
export const MARKS = {
  请假: { key: 'ask_for_leave', english: 'Ask For Leave', tone: 'orange', canBeFree: true },
  旷课: { key: 'absent', english: 'Absent', tone: 'red', canBeFree: false },
} as const;

export type Mark = keyof typeof MARKS;
/** As endpoints name it in their fields. */
export type MarkKey = (typeof MARKS)[Mark]['key'];

/** The filter of a student's spreadsheet counts them. */
export const EXPORTED = { absent: 2, ask_for_leave: 3 } as const satisfies Record<MarkKey, number>;

export const marks = Object.keys(MARKS) as Mark[];
export const isMark = (text: string): text is Mark => Object.hasOwn(MARKS, text);

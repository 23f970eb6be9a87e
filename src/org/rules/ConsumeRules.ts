import type { MarkKey } from '../../lessons/marks';

/** Whether a missed lesson is deducted; `always_inquiry` is also meant where there is none. */
export type ConsumeRule = 'not_consume' | 'always_inquiry' | 'auto_consume';
export type ConsumeRules = { [Key in `${MarkKey}_consume`]?: ConsumeRule };

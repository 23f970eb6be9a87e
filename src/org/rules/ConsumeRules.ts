/** Whether a missed lesson is deducted; `always_inquiry` is also meant where there is none. */
export type ConsumeRule = 'not_consume' | 'always_inquiry' | 'auto_consume';
export interface ConsumeRules {
  absent_consume?: ConsumeRule;
  ask_for_leave_consume?: ConsumeRule;
}

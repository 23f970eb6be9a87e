/** One line of a chart, or the labels under it. */
export interface Series<Value = number> {
  name?: string;
  data: Value[];
}

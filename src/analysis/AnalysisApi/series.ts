/** One line of a chart, or the labels under it. */
export interface Series<Value = number> {
  name?: string;
  data: Value[];
}

/** What rows of a headquarters or a region are about. */
export interface Campus {
  id: number;
  name: string;
  logo_uri?: string;
}

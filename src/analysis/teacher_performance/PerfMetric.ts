/** What a teacher has done: in hours, lessons, class hours, fen or signs. */
export type PerfKey =
  'teach_hour' | 'teach_count' | 'consume_class_hour' | 'consume_amount' | 'teach_student_count';

interface PerfMetric {
  key: PerfKey;
  label: string;
  /** What it is called where it is switched on. */
  setting: string;
  /** Where a row has its value. */
  field: 'hour' | 'count' | 'class_hour' | 'amount';
  unit: string;
}

export const perfMetrics: PerfMetric[] = [
  { key: 'teach_hour', label: '授课时长', setting: '授课时长', field: 'hour', unit: '小时' },
  { key: 'teach_count', label: '授课节次', setting: '授课节次', field: 'count', unit: '节' },
  {
    key: 'consume_class_hour',
    label: '课消课时业绩',
    setting: '消课课时业绩',
    field: 'class_hour',
    unit: '课时',
  },
  { key: 'consume_amount', label: '课耗金额', setting: '消耗金额', field: 'amount', unit: '元' },
  {
    key: 'teach_student_count',
    label: '授课学员人次',
    setting: '授课学员人次',
    field: 'count',
    unit: '人次',
  },
];

/** Any other key stands for the first one. */
export const metricOf = (key?: string) =>
  perfMetrics.find((one) => one.key === key) ?? perfMetrics[0];

export type PerfValue = Partial<Record<PerfMetric['field'], number>>;

/** What a row shows: yuan in place of fen. */
export function shownValue({ field }: PerfMetric, row: PerfValue) {
  const value = row[field] ?? 0;
  return field === 'amount' ? value / 100 : value;
}

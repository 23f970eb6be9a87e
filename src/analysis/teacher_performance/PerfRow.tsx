import type { ComponentProps } from 'react';
import { RankRow } from '../frame/RankRow';
import { metricOf, type PerfKey, type PerfValue, shownValue } from './PerfMetric';

interface Props
  extends Pick<ComponentProps<typeof RankRow>, 'name' | 'person' | 'small' | 'opens'> {
  metric?: PerfKey;
  row: PerfValue;
  /** The first one: it fills the line. */
  best: PerfValue;
}

/** What somebody, or a class of theirs, comes to by a metric. */
export function PerfRow({ metric, row, best, ...look }: Props) {
  const shown = metricOf(metric);
  return (
    <RankRow
      {...look}
      value={shownValue(shown, row)}
      full={shownValue(shown, best)}
      unit={shown.unit}
    />
  );
}

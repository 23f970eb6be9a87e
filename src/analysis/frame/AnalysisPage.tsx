import type { ReactNode } from 'react';
import { Page } from '../../app/Page';
import {
  type Analysis,
  type DetailOptions,
  MultiDimensionalDetailList,
} from '../details/MultiDimensionalDetailList';
import { PeriodMenu } from '../PeriodMenu';
import { slotOf, spanOf } from './range';

interface Props<Parts> extends DetailOptions {
  /** What `useAnalysis` returns. */
  analysis: Analysis & { parts?: Parts };
  /** Periods may reach into the days to come. */
  withDaysToCome?: boolean;
  /** The cards over the rows. */
  children: (parts: Parts) => ReactNode;
}

/** One metric: its period, what it comes to, and rows with its details. */
export const AnalysisPage = <Parts,>({
  analysis,
  withDaysToCome,
  children,
  ...details
}: Props<Parts>) => {
  const { parts, query, ask } = analysis;
  return (
    <Page>
      <MultiDimensionalDetailList
        {...analysis}
        {...details}
        top={
          <>
            {query.period && (
              <PeriodMenu
                untilToday={!withDaysToCome}
                period={spanOf(query.period)}
                onChange={(span) => ask({ period: slotOf(span) })}
              />
            )}
            {parts && children(parts)}
          </>
        }
      />
    </Page>
  );
};

import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Page } from '../../app/Page';
import { SelectTimeSlotView } from '../../common/time/SelectTimeSlotView';
import {
  type Analysis,
  type DetailOptions,
  MultiDimensionalDetailList,
} from '../details/MultiDimensionalDetailList';

interface Props<Parts> extends DetailOptions {
  /** What `useAnalysis` returns. */
  analysis: Analysis & { parts?: Parts };
  /** The cards over the rows. */
  children: (parts: Parts) => ReactNode;
}

/** One metric: its period, what it comes to, and rows with its details. */
export const AnalysisPage = <Parts,>({ analysis, children, ...details }: Props<Parts>) => {
  const { parts, query, ask } = analysis;
  return (
    <Page>
      <MultiDimensionalDetailList
        {...analysis}
        {...details}
        top={
          <>
            {query.period && (
              <View style={styles.period}>
                <SelectTimeSlotView
                  styleMode="block"
                  timeSlot={query.period}
                  dateChange={(period) => ask({ period })}
                />
              </View>
            )}
            {parts && children(parts)}
          </>
        }
      />
    </Page>
  );
};

const styles = StyleSheet.create({ period: { paddingHorizontal: 20, alignItems: 'flex-start' } });

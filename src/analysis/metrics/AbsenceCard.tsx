/*
 * Shows the three kinds of absence in a reply as a list of shares, inside a card that follows the
 * state of its part. PartCard hands the loaded reply to Reasons, which turns the counts into
 * shares with absenceShares and passes them to PieChartList, or shows a short text when there is
 * nothing to count.
 */
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Absences } from '../AnalysisApi/attendance';
import { PartCard } from '../frame/PartCard';
import type { Part } from '../frame/parts';
import { PieChartList } from '../PieChartList';
import { absenceShares } from '../shares';

interface Props {
  title: string;
  part?: Part<Absences>;
  retry: () => void;
}

/** Why those who were expected didn't come. */
export const AbsenceCard = (props: Props) => (
  <PartCard {...props}>{(absences) => <Reasons {...absences} />}</PartCard>
);

function Reasons({ not_tag, ask_for_leave, absent }: Absences) {
  // Stands above the early return below, as React needs the same hooks in the same order on each
  // render.
  const shares = useMemo(
    () => absenceShares({ not_tag, ask_for_leave, absent }),
    [not_tag, ask_for_leave, absent],
  );
  // A count of 0 and a missing count are treated alike here.
  if (!not_tag && !ask_for_leave && !absent)
    return <Text style={styles.none}>{LocalizedString('暂无数据')}</Text>;
  return <PieChartList list={shares} noChart isNotAmount isNotShowZero />;
}

const styles = StyleSheet.create({
  none: { ...text.body, paddingVertical: 24, textAlign: 'center', color: color.ink2 },
});

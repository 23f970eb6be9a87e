import { useNavigation } from '@react-navigation/native';
import type { Period } from '../analysis/GroupCount';
import type { Navigation } from '../app/navigation';
import { dayjs } from '../common/CommonUtils/dayjs';
import { useMonth } from '../common/list/useMonth';
import { StudentStreamListHeader } from './StudentStreamListHeader';

interface Props<Month> {
  title: string;
  /** What the month comes to. */
  says: (month: Month) => string;
  /** Opens its analysis. */
  analyse: (navigation: Navigation, period: Period) => void;
}

/** The header of a month of a list that has an analysis for each. */
export function AnalysedMonth<Month extends object>({ title, says, analyse }: Props<Month>) {
  const navigation = useNavigation();
  const month = useMonth<Month & { month?: string }>(title);
  const first = dayjs(month?.month ?? title).startOf('month');
  const period = { start_ts: first.unix(), end_ts: first.add(1, 'month').unix() };
  return (
    <StudentStreamListHeader
      title={first.format('YYYY-MM')}
      subTitle={month && says(month)}
      onPress={() => analyse(navigation, period)}
    />
  );
}

/*
 * The heading over a month of records: its name, a line of totals and perhaps a link to the
 * analysis. It is given only a title, so it looks up the month by that title, and it takes the
 * handler of the link from the AnalyseMonth context. Without a handler there is no link, and the
 * title is shown as it came.
 */
import { createContext, Fragment, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { monthTitle } from '../../common/CommonUtils/dateTexts';
import { Arrow } from '../../common/controls/Arrow';
import { useMonth } from '../../common/list/useMonth';
import type { SignMonth } from '../SignRecordApi';

/** Leads from a month to how often the student was there, if the school offers that. */
export const AnalyseMonth = createContext<((month: SignMonth) => void) | undefined>(undefined);

/** Over the records of a month: what they come to. */
export function StudentSignRecordListHeader({ title: period_str }: { title: string }) {
  const analyse = useContext(AnalyseMonth);
  const month = useMonth<SignMonth>(period_str);
  // Has to stay below the two hooks, which must run in the same order at each render.
  if (!month) return null;
  const { total_signed_count = 0, total_absent_count = 0, total_ask_for_leave_count = 0 } = month;
  // The words stand before their count, so the unit 次 of one entry opens the next, and the last 次
  // follows after the loop. Counts of 23, 1 and 0 read 签到 23 次，旷课 1 次，请假 0 次.
  const totals = [
    ['签到', total_signed_count],
    ['次，旷课', total_absent_count],
    ['次，请假', total_ask_for_leave_count],
  ] as const;
  // Only the absences turn red, and only above 0. endsWith finds them because their words begin
  // with the unit of the entry before.
  return (
    <View style={styles.ground}>
      <View style={[layout.column, styles.header]}>
        <View style={styles.top}>
          <Text style={text.name}>{analyse ? monthTitle(month.month) : period_str}</Text>
          {analyse && (
            <CustomButton style={styles.more} hitSlop={10} onPress={() => analyse(month)}>
              <Text style={text.small}>出勤率分析</Text>
              <Arrow />
            </CustomButton>
          )}
        </View>
        <Text style={styles.totals} numberOfLines={1}>
          {totals.map(([words, count]) => (
            <Fragment key={words}>
              {words}
              <Text
                style={[text.lessonTime, words.endsWith('旷课') && count > 0 && styles.missed]}
              >{` ${count} `}</Text>
            </Fragment>
          ))}
          次
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: color.bg },
  header: { paddingHorizontal: space.text, paddingTop: 12, paddingBottom: 10 },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  more: { gap: 4, flexDirection: 'row', alignItems: 'center' },
  totals: { ...text.small, lineHeight: 32 },
  missed: { color: color.red },
});

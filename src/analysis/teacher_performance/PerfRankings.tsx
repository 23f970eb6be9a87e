/*
 * Loads the rankings of teachers and draws a card for each metric that has any. The load is a hook
 * of its own so that the parent can hold it and reload it; its whole result comes back in as props
 * and goes on to Loaded, which gives the reply to the child function. A card leads to the page
 * that lists teachers by its metric.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { ArrowLink } from '../../common/controls/ArrowLink';
import { Card } from '../../common/controls/Card';
import { CardColumns } from '../../common/controls/CardColumns';
import { Scroll } from '../../common/form/Scroll';
import { drawEach } from '../../common/list/drawEach';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { perfMetrics } from './PerfMetric';
import { PerfRow } from './PerfRow';
import { getTeacherPerformanceStatics } from './TeacherPerformanceApi';

/**
 * PerfRankings derives the type of its props from this hook, so whatever useLoad returns passes
 * through without being listed.
 */
export const useRankings = () => useLoad(getTeacherPerformanceStatics);

/** The best teachers of the month, by each metric. */
export function PerfRankings(rankings: ReturnType<typeof useRankings>) {
  const navigation = useNavigation();
  return (
    <Loaded {...rankings}>
      {({ month, ...lists }) => (
        <Scroll wide>
          <CardColumns>
            {perfMetrics.map(({ key, label }) => {
              // Beside the month, the reply holds each ranking under the key of its metric; a
              // missing one counts as empty. The order is kept as it comes, and rows[0] is the
              // measure for the others, so the best has to be first: with 40 hours there and 10 in
              // a later row, that row gets a value of 10 out of 40.
              const rows = lists[key] ?? [];
              // The comparison yields false for an empty ranking, which draws nothing, whereas a
              // bare 0 from rows.length would be drawn as text outside Text and fail. The check of
              // month matters likewise: dayjs(undefined) is now, so a missing month would be shown
              // as the present one.
              return (
                rows.length > 0 && (
                  <Card
                    key={key}
                    onPress={() =>
                      jumpPage(navigation, 'teacher_perf_detail', {
                        perf_type: key,
                        perf_title: label,
                      })
                    }
                  >
                    <View style={styles.head}>
                      <Text style={text.name}>{label}</Text>
                      <Text style={styles.month}>
                        {!!month && `${dayjs(month).format('MMMM')}汇总`}
                      </Text>
                      <ArrowLink title="查看详情" />
                    </View>
                    {drawEach(rows, (row) => (
                      <View style={styles.row}>
                        <PerfRow
                          small
                          metric={key}
                          name={row.teacher.name}
                          person={row.teacher}
                          row={row}
                          best={rows[0]}
                        />
                      </View>
                    ))}
                  </Card>
                )
              );
            })}
          </CardColumns>
        </Scroll>
      )}
    </Loaded>
  );
}

/**
 * The month takes the room that is left in the head, which keeps the link at the right edge even
 * when there is no month to show.
 */
const styles = StyleSheet.create({
  head: { gap: 8, marginBottom: 4, flexDirection: 'row', alignItems: 'center' },
  month: { ...text.small, flex: 1 },
  row: { height: 50, flexDirection: 'row' },
});

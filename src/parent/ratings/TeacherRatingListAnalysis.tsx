/*
 * Shows a table with each teacher's average, highest and lowest rating for a period. The period
 * lives in the loader's query: the route's span sets it at first, and the menu changes it by
 * reloading with another. The averages come ready from the server; nothing is calculated here.
 */
import { StyleSheet, View } from 'react-native';
import { type Span, slotOf, spanOf } from '../../analysis/frame/range';
import { PeriodMenu } from '../../analysis/PeriodMenu';
import { LocalizedString } from '../../app/LocalizationUtils';
import { text } from '../../app/look';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';
import { Card } from '../../common/controls/Card';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getTeacherRatingsAnalysis, type TeacherRatingStat } from './TeacherRatingApi';

/** What parents think of each teacher, on average, at best and at worst. */
export default function TeacherRatingListAnalysis(given: Span) {
  // The route's span is turned into a slot and back before it is used, so the first query has the
  // same form as the spans the menu works with.
  const load = useLoad((loading, period) => getTeacherRatingsAnalysis(period, loading), {
    query: spanOf(slotOf(given)),
  });
  // A reply without a list is treated like an empty one: the card then shows 暂无数据 in place of the
  // table, while the menu stays, so another period can be picked.
  return (
    <Page>
      <Loaded {...load}>
        {({ list = [] }) => (
          <Scroll>
            <PeriodMenu period={load.query} onChange={(period) => load.reload(period)} />
            <Card title="满意度分析">
              {list.length ? (
                <Table list={list} />
              ) : (
                <Text style={styles.none}>{LocalizedString('暂无数据')}</Text>
              )}
            </Card>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * The header and the rows share their column styles, which is what keeps titles above figures. In
 * the header, place 0 is falsy and gets the wide average column, 1 and 2 the narrow ones. Missing
 * figures are shown as 0.
 */
const Table = ({ list }: { list: TeacherRatingStat[] }) => (
  <>
    <View style={styles.row}>
      <View style={styles.teacher} />
      {['平均满意度', '最高', '最低'].map((title, place) => (
        <Text key={title} style={[text.small, place ? styles.end : styles.average]}>
          {LocalizedString(title)}
        </Text>
      ))}
    </View>
    {list.map(({ teacher = {}, avg_rating = 0, max_rating = 0, min_rating = 0 }, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: two teachers may share a name
      <View key={place} style={styles.row}>
        <View style={styles.teacher}>
          <Avatar size={24} uri={teacher.avatar_uri} />
          <Text style={styles.name} numberOfLines={1}>
            {teacher.name}
          </Text>
        </View>
        <Text style={[text.amount, styles.average]}>{avg_rating}</Text>
        <Text style={[text.amount, styles.end]}>{max_rating}</Text>
        <Text style={[text.amount, styles.end]}>{min_rating}</Text>
      </View>
    ))}
  </>
);

/**
 * The three figure columns take 76 + 40 + 40 = 156, and the teacher gets the rest: 164 in a row
 * 320 wide. A long name is cut to fit.
 */
const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center' },
  teacher: { flex: 1, gap: 8, flexDirection: 'row', alignItems: 'center' },
  name: { ...text.body, flexShrink: 1 },
  average: { width: 76, textAlign: 'center' },
  end: { width: 40, textAlign: 'center' },
  none: { ...text.small, paddingVertical: 24, textAlign: 'center' },
});

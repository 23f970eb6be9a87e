import { StyleSheet, View } from 'react-native';
import { color, HAIRLINE, text } from '../../app/look';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';
import { Card } from '../../common/controls/Card';
import { Choices } from '../../common/controls/Choices';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { SelectTimeSlotView } from '../../common/time/SelectTimeSlotView';
import { type ClosedCount, getCloseClassAnalysisByMonth } from '../ClassApi';

const WAYS = [
  { id: 'teacher', name: '按班级老师' },
  { id: 'course', name: '按课程' },
] as const;

/** How many classes were closed in a time, by teacher or by course. */
export default function CloseClassListAnalysisDetail({ start_ts = 0, end_ts = 0 }) {
  const { query, ...loaded } = useLoad(
    (_, { by, ...period }) => getCloseClassAnalysisByMonth(by, period),
    { query: { by: 'teacher' as 'teacher' | 'course', start_ts, end_ts } },
  );

  return (
    <Page>
      <Loaded {...loaded}>
        {({ list = [] }) => (
          <Scroll>
            <SelectTimeSlotView
              timeSlot={{ start_time: query.start_ts, end_time: query.end_ts }}
              select_today_after
              dateChange={({ start_time, end_time }) =>
                loaded.reload({ ...query, start_ts: start_time, end_ts: end_time })
              }
            />
            <Card title="完结班级分组分析">
              <Choices
                options={WAYS}
                chosen={query.by}
                onPress={(by) => by !== query.by && loaded.reload({ ...query, by })}
              />
              {list.length > 0 && <Text style={styles.caption}>完结班级数</Text>}
              {list.map((one, place) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: names may repeat
                <Line key={place} {...one} />
              ))}
              {!list.length && <Text style={styles.none}>暂无数据</Text>}
            </Card>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

const Line = ({ staff, course, closed_count = 0 }: ClosedCount) => (
  <View style={styles.line}>
    {staff && <Avatar size={24} uri={staff.avatar_uri} />}
    <Text style={[text.row, styles.name]} numberOfLines={1}>
      {staff?.name ?? course?.name}
    </Text>
    <Text style={text.dayFigure}>{closed_count}</Text>
  </View>
);

const styles = StyleSheet.create({
  caption: { ...text.caption, marginTop: 16, marginBottom: 4, textAlign: 'right' },
  line: {
    height: 48,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: HAIRLINE,
    borderColor: color.line,
  },
  name: { flex: 1 },
  none: { ...text.body, paddingVertical: 32, textAlign: 'center', color: color.ink2 },
});

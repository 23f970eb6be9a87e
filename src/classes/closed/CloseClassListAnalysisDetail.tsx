import { useRef } from 'react';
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
import type { TimeSlot } from '../../common/time/TimeSlot';
import { type ClosedCount, getCloseClassAnalysisByMonth } from '../ClassApi';

interface Wish {
  by: 'teacher' | 'course';
  slot: TimeSlot;
}
const WAYS = [
  { id: 'teacher', name: '按班级老师' },
  { id: 'course', name: '按课程' },
] as const;

/** How many classes were closed in a time, by teacher or by course. */
export default function CloseClassListAnalysisDetail({ start_ts = 0, end_ts = 0 }) {
  const wish = useRef<Wish>({ by: 'teacher', slot: { start_time: start_ts, end_time: end_ts } });
  const { reload, ...loaded } = useLoad(async () => {
    const { by, slot } = wish.current;
    const asked = { start_ts: slot.start_time, end_ts: slot.end_time };
    const { list = [] } = await getCloseClassAnalysisByMonth(by, asked);
    return { by, slot, list }; // what is chosen changes with the numbers
  });

  return (
    <Page>
      <Loaded {...loaded} reload={reload}>
        {({ list, ...shown }) => {
          const ask = (change: Partial<Wish>) => {
            wish.current = { ...shown, ...change };
            reload();
          };
          return (
            <Scroll>
              <SelectTimeSlotView
                timeSlot={shown.slot}
                select_today_after
                dateChange={(slot) => ask({ slot })}
              />
              <Card title="完结班级分组分析">
                <Choices
                  options={WAYS}
                  chosen={shown.by}
                  onPress={(by) => by !== shown.by && ask({ by })}
                />
                {list.length > 0 && <Text style={styles.caption}>完结班级数</Text>}
                {list.map((one, place) => (
                  // biome-ignore lint/suspicious/noArrayIndexKey: names may repeat
                  <Line key={place} {...one} />
                ))}
                {!list.length && <Text style={styles.none}>暂无数据</Text>}
              </Card>
            </Scroll>
          );
        }}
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

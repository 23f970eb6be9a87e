/*
 * All that stands above the students: the days with the export button, the gauge with three counts
 * of absences, and the chips for the kind of students listed. It keeps no state; days and kind
 * come in as props, and changes go out through the handlers, which the rest pattern gathers as
 * `on`. The strip with the chips is the top of a card that the rows carry on.
 */
import Share from 'lucide-react-native/icons/share';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, layout, radius, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Card } from '../../common/controls/Card';
import { Figure } from '../../common/controls/Figure';
import { FilterChip } from '../../common/controls/FilterChip';
import { SideBySide } from '../../common/controls/SideBySide';
import { SelectTimeSlotView } from '../../common/time/SelectTimeSlotView';
import type { TimeSlot } from '../../common/time/TimeSlot';
import type { SignKind, SignStatistic } from '../SignRecordApi';
import { SignGauge } from './SignGauge';
import { SIGN_KINDS, signKinds } from './signKinds';

interface Props {
  range: TimeSlot;
  /**
   * Wired straight to dateChange, so it gets the slot just as SelectTimeSlotView reports it; the
   * page takes only start_time and end_time from it.
   */
  onRange: (range: TimeSlot) => void;
  onExport: () => void;
  /**
   * Spread into SignGauge, which reads the signed and unsigned counts. The three counts of tags
   * are read here, and a missing or null one shows as 0.
   */
  statistic: SignStatistic;
  kind: SignKind;
  /**
   * Not called for the chip that is already on, so pressing it neither lifts the choice nor loads
   * again.
   */
  onKind: (kind: SignKind) => void;
  /** Students follow on the same card. */
  hasRows: boolean;
}

/** Over the students: the days, what they come to, and which students are listed. */
export const SignSummary = ({ range, statistic, kind, hasRows, ...on }: Props) => (
  <View style={layout.column}>
    <View style={styles.days}>
      <SelectTimeSlotView timeSlot={range} dateChange={on.onRange} />
      <View style={styles.right}>
        <CustomButton style={styles.export} hitSlop={7} onPress={on.onExport}>
          <Share {...icon.note} color={color.ink} />
          <Text style={text.small}>导出未签到</Text>
        </CustomButton>
      </View>
    </View>
    <Card>
      <SignGauge {...statistic} />
      <View style={styles.tags}>
        <SideBySide>
          <Figure caption="旷课" value={statistic.absent_tag_count ?? 0} unit="人次" />
          <Figure caption="请假" value={statistic.ask_for_leave_count ?? 0} unit="人次" />
          <Figure caption="未标记" value={statistic.no_tag_count ?? 0} unit="人次" />
        </SideBySide>
      </View>
    </Card>
    <View style={[styles.head, !hasRows && styles.alone]}>
      <Text style={[text.name, styles.title]}>学员明细</Text>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.kinds}
      >
        {signKinds.map((id) => (
          <FilterChip
            key={id}
            onCard
            name={SIGN_KINDS[id].name}
            on={id === kind}
            onPress={() => id !== kind && on.onKind(id)}
          />
        ))}
      </ScrollView>
    </View>
  </View>
);

/**
 * alone comes after head in the style list: its paddingBottom of 16 replaces the 4, and its
 * borderRadius rounds the lower corners too, which stay square while rows follow. In days, the
 * automatic left margin of right keeps the export button at the right edge, even when it wraps
 * onto a second line.
 */
const styles = StyleSheet.create({
  days: {
    paddingLeft: space.text,
    paddingRight: 20,
    columnGap: 12,
    flexDirection: 'row',
    flexWrap: 'wrap', // on narrow phones two dates fill the line
  },
  right: { height: 48, marginLeft: 'auto', justifyContent: 'center' },
  export: {
    height: 30,
    paddingHorizontal: 12,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 15,
    backgroundColor: color.card,
  },
  tags: { marginTop: 20 },
  head: {
    marginHorizontal: space.card,
    paddingTop: 16,
    paddingBottom: 4,
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    backgroundColor: color.card,
  },
  alone: { paddingBottom: 16, borderRadius: radius.card },
  title: { marginHorizontal: space.inside, marginBottom: 12 },
  kinds: { gap: 8, paddingHorizontal: space.inside },
});

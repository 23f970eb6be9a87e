/*
 * Shows the first and last day of a purchase as two buttons and opens a day picker for the one
 * tapped. It keeps no state: the picked day goes through `changeExpireDate`, which works out the
 * other end, and the resulting spec goes to `onChange`. The dates change on screen once the parent
 * passes that spec back.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import type { CardCategory } from '../../common/CardCategory';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { chooseDay } from '../../common/time/chooseDay';
import type { OrderItemSpec } from '../OrderSpecUtils/OrderCardItem';
import { changeExpireDate } from '../OrderSpecUtils/validity';

interface Props {
  category: CardCategory;
  spec: OrderItemSpec;
  onChange: (spec: OrderItemSpec) => void;
}

/** Old cards are recorded, too, and some are valid for years. */
const LIMITS = { years: [10, 20] as [number, number] };

/** The first and the last day of a purchase. Whichever is picked, the other one moves along. */
export function DateSpan({ category, spec, onChange }: Props) {
  const { start_ts, start_date_str, end_ts, end_date_str } = spec;
  // Serves both buttons; `isStart` selects the current day, the title and the end that is being
  // moved.
  async function pick(isStart: boolean) {
    // The last day can be moved only once there is one, which takes a number of days. The first
    // day can be picked without it.
    if (!isStart && !end_date_str) return toast('请输入购买天数');
    const ts = isStart ? start_ts : end_ts;
    const title = isStart ? '选择开始日期' : '选择结束日期';
    // The picker opens on the current day, or gets none if that end has no timestamp yet.
    const day = await chooseDay(title, ts ? dayjs(ts).format('YYYY-MM-DD') : undefined, LIMITS);
    // The plus turns the day into milliseconds, the form in which `start_ts` and `end_ts` are read
    // above.
    onChange(changeExpireDate(category, spec, isStart, +dayjs(day)));
  }
  return (
    <View style={styles.span}>
      <CustomButton style={styles.day} onPress={() => pick(true)}>
        <Text style={text.body}>{start_date_str}</Text>
      </CustomButton>
      <Text style={text.body}>{LocalizedString('至')}</Text>
      <CustomButton style={styles.day} onPress={() => pick(false)}>
        <Text style={end_date_str ? text.body : styles.missing}>
          {end_date_str || LocalizedString('到期时间')}
        </Text>
      </CustomButton>
    </View>
  );
}

/**
 * Both days share the width evenly, and a radius of half their height rounds their ends fully.
 */
const styles = StyleSheet.create({
  span: {
    paddingHorizontal: space.inside,
    paddingBottom: 16,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
  day: {
    flex: 1,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.bg,
  },
  missing: { ...text.body, color: color.hint },
});

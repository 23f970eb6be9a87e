import CalendarDays from 'lucide-react-native/icons/calendar-days';
import Inbox from 'lucide-react-native/icons/inbox';
import Ticket from 'lucide-react-native/icons/ticket';
import Wallet from 'lucide-react-native/icons/wallet';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, icon, text } from '../app/look';
import { Picture } from '../app/Picture';
import { Text } from '../app/Text';
import { ChartView } from '../common/chart/ChartView';
import { moneyOf, shortYuanOf } from '../common/DecimalUtils/yuanOf';
import { type AmountShare, type Slice, slicesOf, totalOf } from './AmountShare';
import { pieOption } from './pieOption';

interface Props {
  /** Keep its identity: another one is drawn again, in new colours where the palette ends. */
  list?: AmountShare[];
  /** In the hole of the ring, both or none. */
  pieTitle?: string;
  pieSubtext?: string;
  /** Money from 10000 yuan up is told in 万. */
  isYuan2Wan?: boolean;
  isNotShowZero?: boolean;
  /** The values are counts, not money. */
  isNotAmount?: boolean;
  colors?: string[];
  /** The bars only. */
  noChart?: boolean;
}

/** What a total is made of: a ring, and under it each share with its bar and its value. */
export function PieChartList({ list, colors, isNotShowZero, noChart, ...look }: Props) {
  const { pieTitle, pieSubtext, isNotAmount, isYuan2Wan } = look;
  const slices = useMemo(
    () => slicesOf(list ?? [], { colors, isNotShowZero }),
    [list, colors, isNotShowZero],
  );
  const option = useMemo(
    () => pieOption(slices, pieTitle, pieSubtext),
    [slices, pieTitle, pieSubtext],
  );
  if (!slices.length) return <Picture icon={Inbox} text="暂无数据" />;

  const total = totalOf(slices);
  function valueText(value: number) {
    if (isNotAmount) return String(value);
    return isYuan2Wan ? shortYuanOf(value) : moneyOf(value);
  }
  return (
    <View>
      {!noChart && (
        <View style={styles.ring}>
          <ChartView option={option} height={253} />
        </View>
      )}
      <View style={styles.legend}>
        {slices.map((slice, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: names may repeat, and rows keep nothing
          <View key={place} style={styles.row}>
            <View style={styles.left}>
              <SliceName {...slice} />
              <View style={styles.track}>
                <View
                  style={[
                    styles.bar,
                    {
                      width: `${total && (slice.value / total) * 100}%`,
                      backgroundColor: slice.color,
                    },
                  ]}
                />
              </View>
            </View>
            <Text style={styles.value}>{valueText(slice.value)}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const CARD_ICONS = { class_hour: Ticket, duration: CalendarDays, fee: Wallet };

function SliceName({ name, count, card_type, color }: Slice) {
  const Icon = card_type && CARD_ICONS[card_type];
  return (
    <View style={styles.name}>
      {Icon && <Icon {...icon.small} color={color} />}
      <Text style={[text.name, styles.shrinking]} numberOfLines={1}>
        {name}
      </Text>
      {!!count && <Text style={text.caption}>{count}笔</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { marginTop: -24, marginBottom: -28, pointerEvents: 'none' }, // nothing stands there
  legend: { gap: 20 },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 20 },
  left: { flex: 1, gap: 8 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  shrinking: { flexShrink: 1 },
  track: { height: 6, borderRadius: 3, overflow: 'hidden', backgroundColor: '#F1F1F1' },
  bar: { height: 6, borderRadius: 3 },
  value: { ...text.amount, minWidth: 72, textAlign: 'right', color: color.ink },
});

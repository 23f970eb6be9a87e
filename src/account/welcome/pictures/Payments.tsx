/*
 * Draws a sample of a week's income as a bar chart, with three round badges for ways to pay. The
 * two lists below feed the picture, and nothing in it is loaded or can be tapped.
 */
import CreditCard from 'lucide-react-native/icons/credit-card';
import QrCode from 'lucide-react-native/icons/qr-code';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import { WechatMark } from '../../login/WechatMark';
import { Piece, Scene } from './Scene';

/**
 * Bar heights in percent of the 84 that `bars` is high: 52 gives about 44, and 92 about 77. The
 * values also serve as keys, so no two may be equal, and the highlight looks for 92 by value.
 */
const week = [34, 52, 40, 66, 58, 92, 78];
/**
 * `name` is just the key. An Icon has to accept size and color, as the three are drawn by the same
 * line.
 */
const ways = [
  { name: 'wechat', Icon: WechatMark, ink: color.wechat },
  { name: 'code', Icon: QrCode, ink: color.blue },
  { name: 'card', Icon: CreditCard, ink: color.orange },
];

export const Payments = () => (
  <Scene tint="green">
    <Piece style={styles.income}>
      <Text style={text.small}>本周收款</Text>
      <Text style={text.figure}>
        <Text style={text.dayFigure}>¥</Text> 28,640
      </Text>
      <View style={styles.bars}>
        {week.map((share) => (
          <View
            key={share}
            style={[styles.bar, { height: `${share}%` }, share === 92 && styles.best]}
          />
        ))}
      </View>
    </Piece>
    <View style={styles.ways}>
      {ways.map(({ name, Icon, ink }) => (
        <Piece key={name} style={styles.way}>
          <Icon size={26} color={ink} />
        </Piece>
      ))}
    </View>
  </Scene>
);

/**
 * alignItems: 'flex-end' stands the bars on a common ground line. `way` is relative so that the
 * badges line up in the row that `ways` places.
 */
const styles = StyleSheet.create({
  income: { top: 34, left: 26, width: 210, padding: 18 },
  bars: { height: 84, marginTop: 12, gap: 10, flexDirection: 'row', alignItems: 'flex-end' },
  bar: { flex: 1, borderRadius: 4, backgroundColor: color.discs.blue },
  best: { backgroundColor: color.blue },
  ways: { position: 'absolute', right: 12, bottom: 28, gap: 12, flexDirection: 'row' },
  way: {
    position: 'relative',
    width: 56,
    height: 56,
    borderRadius: 28,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

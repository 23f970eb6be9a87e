import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { moneyOf, yuanOf } from '../../common/DecimalUtils/yuanOf';

interface Props {
  /** What the form comes to, or why that isn't known. */
  children?: ReactNode;
  disabled: boolean;
  onSubmit: () => void;
}

/** Under the form of an order: its price, and the way to send it. */
export const OrderBar = ({ children, disabled, onSubmit }: Props) => (
  <BottomBar>
    <View style={styles.sum}>{children}</View>
    <View style={styles.button}>
      <Button title="提交" disabled={disabled} onPress={onSubmit} />
    </View>
  </BottomBar>
);

/** The request that tells the price has failed: a tap tries again. */
export const UnknownSum = ({ onPress }: { onPress: () => void }) => (
  <Text style={styles.unknown} onPress={onPress}>
    {LocalizedString('计算失败,点击刷新')}
  </Text>
);

interface SumProps {
  /** Fen. */
  total: number;
  /** What came off another card: the rest is still to be paid, or goes back. */
  moved?: number;
}

/** The price. On a transfer, what is to be paid or to go back is what people look for. */
export function OrderSum({ total, moved }: SumProps) {
  if (moved === undefined) {
    return (
      <>
        <Text style={styles.caption}>{LocalizedString('合计')}</Text>
        <Amount>{yuanOf(total)}</Amount>
      </>
    );
  }
  const rest = total - moved;
  const ink = { color: rest > 0 ? color.absent : color.leave };
  return (
    <>
      <Text style={styles.caption}>{`${LocalizedString('合计')} ${moneyOf(total)}`}</Text>
      <View style={styles.rest}>
        <Text style={[text.bodyName, ink]}>{LocalizedString(rest > 0 ? '需补' : '需退')}</Text>
        <Amount ink={ink}>{yuanOf(Math.abs(rest))}</Amount>
      </View>
    </>
  );
}

const Amount = ({ children, ink }: { children: string; ink?: { color: string } }) => (
  <Text style={ink} numberOfLines={1}>
    <Text style={[text.dayFigure, ink]}>¥</Text>
    <Text style={[text.lessonTime, ink]}>{children}</Text>
  </Text>
);

const styles = StyleSheet.create({
  sum: { flex: 1, paddingLeft: 12, justifyContent: 'center' },
  button: { width: '40%', flexDirection: 'row' },
  caption: { ...text.small, lineHeight: 16 },
  unknown: { ...text.bodyName, paddingVertical: 11, color: color.absent },
  rest: { gap: 4, flexDirection: 'row', alignItems: 'baseline' },
});

import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { color, radius, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { Figure } from '../../common/controls/Figure';
import { moneyOf } from '../../common/DecimalUtils/yuanOf';
import { outOfSight } from '../../common/share/useCapture';
import { usePoster } from '../../common/share/usePoster';

interface Props extends Closable<string> {
  title: string;
  fen: number;
  /** Under the amount, where there is no code. */
  hint?: string;
  /** Over the price and the code: `PosterLine`s. */
  children?: ReactNode;
  /** The code that leads to the payment, as the Base64 text of a JPEG. A card in WeChat needs none. */
  qrCode?: string;
}

/** What parents see of a request to pay, as a picture: see `usePoster`. */
export function PaymentPoster({ title, fen, hint, children, qrCode, close }: Props) {
  const { ref, code } = usePoster(close, qrCode);
  return (
    <View ref={ref} style={styles.poster} collapsable={false}>
      <Text style={styles.title}>{title}</Text>
      {code ? (
        <View style={styles.paper}>
          {children}
          {fen > 0 && (
            <PosterLine name="价格">
              <Text style={[text.amount, styles.value]}>{moneyOf(fen)}</Text>
            </PosterLine>
          )}
          <Image style={styles.code} {...code} />
          <Text style={styles.hint}>请使用微信扫描上方二维码</Text>
        </View>
      ) : (
        <View style={styles.paper}>
          <Text style={text.row}>需付款</Text>
          {fen > 0 && <Figure value={moneyOf(fen)} />}
          {!!hint && <Text style={styles.hint}>{hint}</Text>}
          <View style={styles.bar}>
            <Text style={styles.open}>查看详情</Text>
          </View>
        </View>
      )}
    </View>
  );
}

export const PosterLine = ({ name, children }: { name: string; children: ReactNode }) => (
  <View style={styles.line}>
    <Text style={styles.name}>{name}</Text>
    {children}
  </View>
);

/** What is paid for, if anything is said of it. */
export const SubjectLine = ({ subject }: { subject?: string }) =>
  !!subject && (
    <PosterLine name="商品描述">
      <Text style={[text.body, styles.value]}>{subject}</Text>
    </PosterLine>
  );

const styles = StyleSheet.create({
  poster: { ...outOfSight, padding: 20, gap: 13, backgroundColor: color.blue },
  title: { ...text.title, color: color.card, textAlign: 'center' },
  paper: {
    padding: 20,
    gap: 12,
    borderRadius: radius.card,
    alignItems: 'center',
    backgroundColor: color.card,
  },
  line: { alignSelf: 'stretch', gap: 12, flexDirection: 'row', alignItems: 'center' },
  name: { ...text.body, width: 66, textAlign: 'right', color: color.ink2 },
  value: { flex: 1 },
  hint: { ...text.small, textAlign: 'center' },
  code: { width: 200, height: 200 },
  bar: { width: '80%', paddingVertical: 10, borderRadius: 22, backgroundColor: color.blue },
  open: { ...text.name, color: color.card, textAlign: 'center' },
});

/*
 * Draws a poster for a request to pay, takes its picture and hands that to `close`. With a
 * `qrCode` it shows the bill above the code, and the picture waits until the code's image has
 * loaded. Without one it shows a plain card, which is taken as soon as it is mounted. Both paths
 * meet in `finish`; an image that won't load or a capture that fails ends in `fail`.
 */
import { type ReactNode, useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { color, radius, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { useStable } from '../../app/useStable';
import { Avatar } from '../../common/controls/Avatar';
import { Figure } from '../../common/controls/Figure';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import { outOfSight, useCapture } from '../../common/share/useCapture';
import type { RemotePayment } from '../../orders/StudentOrderApi';

interface Props extends Closable<string> {
  result: RemotePayment;
  /**
   * At 0 the price is left out of either poster, instead of asking for ¥0.
   */
  fen: number;
  /** The code that leads to the payment, as the Base64 text of a JPEG. A card in WeChat needs none. */
  qrCode?: string;
}

/**
 * What a payer sees of a request to pay. It is opened like a modal, but drawn out of sight; it answers
 * with its picture, or with nothing after telling why.
 */
export function WechatRemotePayShareView({ result, fen, qrCode, close }: Props) {
  const { ref, capture } = useCapture();
  // `close` is called here as well, without a picture, or whoever awaits the answer would wait on.
  const fail = () => {
    toast('获取二维码错误');
    close();
  };
  // Both handlers go into one `then`, so `fail` answers for the capture alone; a `catch` behind it
  // would also take up an error from `close` and close a second time. The effect below depends on
  // `finish` and would capture again whenever it got a new function, hence `useStable`.
  const finish = useStable(() => void capture().then(close, fail));
  // An effect runs after the poster is mounted, so `ref` has a view by then. With a code nothing
  // happens here, as the picture could be taken before the code is in it; `onLoad` calls `finish`
  // instead.
  useEffect(() => {
    if (!qrCode) finish();
  }, [qrCode, finish]);

  // `collapsable={false}` keeps Android from folding this view into its parent, which would leave
  // `ref` without a native view to capture.
  return (
    <View ref={ref} style={styles.poster} collapsable={false}>
      <Text style={styles.title}>课程费用待支付</Text>
      {qrCode ? (
        <View style={styles.paper}>
          <Bill result={result} fen={fen} />
          <Image
            style={styles.code}
            source={{ uri: `data:image/jpeg;base64,${qrCode}` }}
            onLoad={finish}
            onError={fail}
          />
          <Text style={styles.hint}>请使用微信扫描上方二维码</Text>
        </View>
      ) : (
        <View style={styles.paper}>
          <Text style={text.row}>需付款</Text>
          {fen > 0 && <Figure value={`¥${yuanOf(fen)}`} />}
          <Text style={styles.hint}>请在有效期内完成付款</Text>
          <View style={styles.bar}>
            <Text style={styles.open}>查看详情</Text>
          </View>
        </View>
      )}
    </View>
  );
}

/**
 * Each line falls away when its data is missing, so the bill may be short or even empty. The
 * student's line needs both the name and the picture.
 */
function Bill({ result, fen }: Pick<Props, 'result' | 'fen'>) {
  // Either part of the result can be missing; the empty object then gives undefined fields instead
  // of an error.
  const { student_name, student_avatar_uri } = result.shareWechatWork ?? {};
  const { subject } = result.student_order ?? {};
  return (
    <>
      {!!student_name && !!student_avatar_uri && (
        <Line name="学员">
          <Avatar size={30} uri={student_avatar_uri} />
          <Text style={[text.name, styles.value]} numberOfLines={1}>
            {student_name}
          </Text>
        </Line>
      )}
      {!!subject && (
        <Line name="商品描述">
          <Text style={[text.body, styles.value]}>{subject}</Text>
        </Line>
      )}
      {fen > 0 && (
        <Line name="价格">
          <Text style={[text.amount, styles.value]}>¥{yuanOf(fen)}</Text>
        </Line>
      )}
    </>
  );
}

/**
 * The name has a fixed width and is set to the right, so the values of all lines begin at the same
 * place.
 */
const Line = ({ name, children }: { name: string; children: ReactNode }) => (
  <View style={styles.line}>
    <Text style={styles.name}>{name}</Text>
    {children}
  </View>
);

/**
 * `paper` centres what it holds, so `line` has to stretch itself. Otherwise each line would be
 * placed by its own width, and the names wouldn't stand in one column.
 */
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

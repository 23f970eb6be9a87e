/*
 * Draws the poster in fixed design units and scales them to the window, so its proportions stay
 * the same on any width. It also reports when it is fit to be captured: each picture takes its
 * name out of a shared set on loading, and the last one calls onReady. Without head_img the
 * school's name takes the place of the round picture, and the code carries no logo.
 */
import { useRef } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { color, fontMediumBold } from '../../app/look';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { Text } from '../../app/Text';

interface Props {
  /** A new school has none. */
  head_img: string;
  qrcode_url: string;
  /** All pictures are there. */
  onReady: () => void;
  onError: () => void;
}

/** The poster is drawn this wide, and then shown as wide as the phone. */
const WIDTH = 641;
const WIDEST = 430;
/**
 * Each notice asks for 40% of the 520 units, which is 208. Two with the gap of 16 take 432, and a
 * third would not fit, so four make two rows and grow to 252 each. A fifth would stretch over a
 * row of its own.
 */
const NOTICES = ['上课提醒', '签到与课时', '课堂点评', '请假与调课'];

/** What parents get, and the code of the school's official account. */
export function NoticePoster({ head_img, qrcode_url, onReady, onError }: Props) {
  // A window 800 wide is cut to 430, so a unit is about 0.67 and the poster about 671 high. Every
  // size must be multiplied by unit, or it keeps its size while the rest scales.
  const unit = Math.min(useWindowDimensions().width, WIDEST) / WIDTH;
  // These names must match those given to picture below: a name without a drawn picture would hold
  // back onReady for good. head_img is awaited twice, since it is drawn as head and as logo. The
  // ref keeps the set of the first render, so a new round of loading needs a new mount.
  const missing = useRef(new Set(head_img ? ['head', 'code', 'logo'] : ['code']));
  const picture = (name: string, uri: string) => ({
    source: { uri },
    onError,
    onLoad() {
      missing.current.delete(name);
      if (!missing.current.size) onReady();
    },
  });
  const sized = (size: number) => ({ width: size * unit, height: size * unit });
  // Lines are half as high again as the letters: 26 units of type take a line of 39.
  const write = (size: number) => ({ fontSize: size * unit, lineHeight: size * unit * 1.5 });

  return (
    <View style={[styles.poster, { width: WIDTH * unit, height: 1000 * unit }]}>
      {head_img ? (
        <Image
          style={[styles.head, sized(145), { top: 95 * unit, borderRadius: 72.5 * unit }]}
          {...picture('head', head_img)}
        />
      ) : (
        <Text style={[styles.name, write(36), { top: 150 * unit }]} numberOfLines={2}>
          {getLocalOrg().name}
        </Text>
      )}
      <Text style={[styles.title, write(44), { marginTop: 270 * unit }]}>微信通知</Text>
      <Text style={[styles.text, write(26)]}>关注公众号并绑定学员，及时收到：</Text>
      <View style={[styles.notices, { width: 520 * unit, gap: 16 * unit, marginTop: 24 * unit }]}>
        {NOTICES.map((notice) => (
          <Text key={notice} style={[styles.notice, write(26), { paddingVertical: 16 * unit }]}>
            {notice}
          </Text>
        ))}
      </View>
      <View style={[styles.paper, sized(220), { top: 684 * unit, borderRadius: 12 * unit }]}>
        <Image style={sized(180)} {...picture('code', qrcode_url)} />
        {!!head_img && <Image style={[styles.logo, sized(40)]} {...picture('logo', head_img)} />}
      </View>
      <Text style={[styles.text, write(24), styles.tip, { top: 920 * unit }]}>
        长按或扫描二维码
      </Text>
    </View>
  );
}

/**
 * The absolute parts set only their top and are centred by alignItems of their parent. They take
 * no room in the column, so the title's margin of 270 has to clear the head, which ends at 95 +
 * 145 = 240.
 */
const styles = StyleSheet.create({
  poster: { alignItems: 'center', backgroundColor: color.blue },
  head: { position: 'absolute', backgroundColor: color.card },
  name: { position: 'absolute', color: color.card, textAlign: 'center' },
  title: { color: color.card, ...fontMediumBold('900') },
  text: { color: color.card },
  notices: { flexDirection: 'row', flexWrap: 'wrap' },
  notice: {
    flexBasis: '40%', // two by two, however the widths are rounded
    flexGrow: 1,
    color: color.card,
    textAlign: 'center',
    borderRadius: 6,
    overflow: 'hidden',
    backgroundColor: '#FFFFFF26',
  },
  paper: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.card,
  },
  logo: { position: 'absolute', borderRadius: 5, borderWidth: 2, borderColor: '#F7F7F7' },
  tip: { position: 'absolute' },
});

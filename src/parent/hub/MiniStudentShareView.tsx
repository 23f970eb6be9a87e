/*
 * Draws the poster for the mini program: the org's name and logo, a line on what parents find
 * there, and three tilted or upright papers as decoration. With a QR code it becomes a tall
 * picture to scan, without one the shorter cover of a card. usePoster takes over close and the
 * code, and gives back the ref for the root view and the props for the code's image. Everything
 * has fixed sizes, so the picture doesn't depend on the width of the screen.
 */
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Star from 'lucide-react-native/icons/star';
import { Image, StyleSheet, View } from 'react-native';
import { color, fontMediumBold, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';
import { StudentAvatarView } from '../../common/controls/StudentAvatarView';
import { outOfSight } from '../../common/share/useCapture';
import { usePoster } from '../../common/share/usePoster';
import type { PosterProps } from './useSharePoster';

/**
 * Invites parents into the mini program. It is opened like a modal, but drawn out of sight; it answers
 * with its picture, or with nothing after telling why.
 */
export function MiniStudentShareView({
  org = {},
  orgMicroWebsiteDesc,
  qrCode,
  close,
}: PosterProps) {
  // close is handed on and not called here, so the answer to whoever opened the poster depends on
  // usePoster. The layout follows the code that comes back, not qrCode itself, so height, image
  // and tip change together.
  const { ref, code } = usePoster(close, qrCode);
  // collapsable={false} keeps a native view behind the ref on Android, where React Native may
  // otherwise flatten it away and leave nothing to capture. The two light circles come first so
  // that they lie beneath the rest, and the middle paper comes last so that it covers the inner
  // edges of the other two.
  return (
    <View ref={ref} style={[styles.poster, code ? styles.tall : styles.cover]} collapsable={false}>
      <View style={[styles.light, styles.above]} />
      <View style={[styles.light, styles.below]} />
      <View style={styles.org}>
        {!!org.logo_uri && <StudentAvatarView style={styles.logo} uri={org.logo_uri} />}
        <Text style={styles.name} numberOfLines={1}>
          {org.name}
        </Text>
      </View>
      {!!orgMicroWebsiteDesc && (
        <View style={styles.pill}>
          <Text style={styles.desc} numberOfLines={1}>
            {orgMicroWebsiteDesc}
          </Text>
          <ChevronRight {...icon.arrow} color={color.card} />
        </View>
      )}
      <View style={styles.papers}>
        <View style={[styles.paper, styles.left]}>
          <CalendarDays {...icon.large} />
          <Lines />
        </View>
        <View style={[styles.paper, styles.right]}>
          <Star {...icon.large} />
          <Lines />
        </View>
        <View style={[styles.paper, styles.middle]}>
          <Avatar size={60} />
          <Lines />
        </View>
      </View>
      {code && (
        <>
          <View style={styles.code}>
            <Image style={styles.modules} {...code} />
          </View>
          <Text style={styles.tip}>扫码进入</Text>
        </>
      )}
    </View>
  );
}

/**
 * Two bars that stand for writing on a paper. They come as a fragment, so the paper's own gap and
 * centering apply to each bar.
 */
const Lines = () => (
  <>
    <View style={styles.line} />
    <View style={[styles.line, styles.short]} />
  </>
);

/**
 * Sizes depend on each other, and overflow cuts off what doesn't fit. Inside the padding, 355 - 2
 * * 20 leaves 315: the left paper spans 34 to 122, the middle one 107 to 207, the right one 193 to
 * 281, so they overlap by about 15. The code's box is 146 wide, less 2 * 10 of padding, which is
 * the 126 of its image.
 */
const styles = StyleSheet.create({
  poster: {
    ...outOfSight,
    width: 355,
    paddingHorizontal: 20,
    overflow: 'hidden',
    backgroundColor: color.blue,
  },
  cover: { height: 280, paddingTop: 36 },
  tall: { height: 465, paddingTop: 20 },
  light: { position: 'absolute', borderRadius: 150, backgroundColor: '#FFFFFF12' },
  above: { width: 300, height: 300, right: -110, top: -120 },
  below: { width: 220, height: 220, left: -90, bottom: -70 },
  org: { gap: 8, flexDirection: 'row', alignItems: 'center' },
  logo: { width: 42, height: 42, borderRadius: 21, borderWidth: 1.5, borderColor: color.card },
  name: { ...text.sheetTitle, maxWidth: '80%', color: color.card },
  pill: {
    marginTop: 10,
    paddingVertical: 5,
    paddingHorizontal: 10,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 20,
    borderWidth: 1,
    borderColor: '#FFFFFF1F',
    backgroundColor: '#FFFFFF1A',
  },
  desc: { ...text.tabBar, ...fontMediumBold(), flex: 1, color: color.card },
  papers: { height: 150 },
  paper: {
    position: 'absolute',
    top: 30,
    width: 88,
    height: 104,
    gap: 7,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: color.card,
    boxShadow: '0 8px 20px #08286438',
  },
  left: { left: 34, transform: [{ rotate: '-9deg' }] },
  right: { right: 34, transform: [{ rotate: '9deg' }] },
  middle: { left: 107, top: 12, width: 100, height: 124 },
  line: { width: 48, height: 5, borderRadius: 3, backgroundColor: color.nobody },
  short: { width: 32 },
  code: {
    width: 146,
    height: 146,
    marginTop: 5,
    marginBottom: 10,
    padding: 10,
    alignSelf: 'center',
    borderRadius: 8,
    backgroundColor: color.card,
  },
  modules: { width: 126, height: 126 },
  tip: { ...text.ownName, color: color.card, textAlign: 'center' },
});

/*
 * Draws the poster for sharing in one of two forms, depending on whether `usePoster` gives a
 * `code`. With one, the poster is taller, has a larger title, and shows the code with a hint to
 * press it long; without one, it ends in what looks like a button. Name, address, phone and logo
 * of the org are the same in both, and whatever is missing takes no room, except the logo, whose
 * frame stays.
 */
import type { LucideIcon } from 'lucide-react-native';
import MapPin from 'lucide-react-native/icons/map-pin';
import Phone from 'lucide-react-native/icons/phone';
import { Image, StyleSheet, View } from 'react-native';
import { color, icon, radius, text } from '../../app/look';
import { Text } from '../../app/Text';
import { aliyunImageURL } from '../../common/CommonUtils/aliyunImageURL';
import { outOfSight } from '../../common/share/useCapture';
import { usePoster } from '../../common/share/usePoster';
import type { PosterProps } from '../hub/useSharePoster';

/** Leads to the org's small website, as a picture: see `usePoster`. */
export function MicroWebsiteShareView({
  org = {},
  orgMicroWebsiteDesc,
  qrCode,
  close,
}: PosterProps) {
  // `code` and not `qrCode` decides the form, since it is what gets spread into the `Image` as its
  // props. `ref` has to sit on the outermost view so that the whole poster is covered.
  const { ref, code } = usePoster(close, qrCode);
  // `collapsable={false}` keeps Android from optimising the native view away; `ref` needs one to
  // point to. `styles.tall` comes second in the array so that its height and bottom padding win.
  return (
    <View ref={ref} style={[styles.poster, code && styles.tall]} collapsable={false}>
      <Text style={code ? styles.largeTitle : styles.title}>微官网</Text>
      {!!orgMicroWebsiteDesc && <Text style={styles.desc}>{orgMicroWebsiteDesc}</Text>}
      <View style={styles.paper}>
        <View style={styles.org}>
          <View style={styles.logo}>
            {!!org.logo_uri && (
              <Image
                style={StyleSheet.absoluteFill}
                source={{ uri: aliyunImageURL(org.logo_uri, LOGO, LOGO) }}
              />
            )}
          </View>
          <View style={styles.facts}>
            <Text style={text.header} numberOfLines={1}>
              {org.name}
            </Text>
            <Fact icon={MapPin} says={org.address} />
            <Fact icon={Phone} says={org.tel} />
          </View>
        </View>
        {code && (
          <>
            <Image style={styles.code} {...code} />
            <Text style={styles.hint}>长按识别二维码进入</Text>
          </>
        )}
      </View>
      {!code && (
        <View style={styles.enter}>
          <Text style={styles.enterName}>点击进入</Text>
        </View>
      )}
    </View>
  );
}

/**
 * Draws nothing for a missing or empty text, so no icon stands alone. The prop is renamed to
 * `Icon` because JSX takes lower-case names for built-in elements, and because `icon` is already
 * the shared set of looks used inside.
 */
const Fact = ({ icon: Icon, says }: { icon: LucideIcon; says?: string }) =>
  !!says && (
    <View style={styles.fact}>
      <Icon {...icon.note} />
      <Text style={styles.words} numberOfLines={1}>
        {says}
      </Text>
    </View>
  );

/**
 * Sets both the frame and the size asked of the image. The border of 1 lies within the 80, so 78
 * by 78 remain for the picture.
 */
const LOGO = 80;
/**
 * `DARK` is also the plain background, which shows wherever the gradient is not drawn.
 */
const [LIGHT, DARK] = ['#FA7B50', '#FA4E3F'];

/**
 * The widths are fixed and depend on each other: 335 less twice 30 leaves 275 for the paper, and
 * its padding of 15 leaves 245 inside. Next to the logo of 80 and a gap of 10, the facts get 155,
 * which is why they are cut to one line. Heights are minimums, so a long description makes the
 * poster grow.
 */
const styles = StyleSheet.create({
  poster: {
    ...outOfSight,
    width: 335,
    minHeight: 260,
    paddingTop: 20,
    paddingBottom: 30,
    paddingHorizontal: 30,
    backgroundColor: DARK,
    backgroundImage: `linear-gradient(90deg, ${LIGHT}, ${DARK})`,
  },
  tall: { minHeight: 465, paddingBottom: 20 },
  title: { ...text.sheetTitle, color: color.card },
  largeTitle: { ...text.ownName, color: color.card },
  desc: { ...text.state, color: color.card },
  paper: { marginTop: 10, padding: 15, borderRadius: radius.sheet, backgroundColor: color.card },
  org: { gap: 10, flexDirection: 'row', alignItems: 'center' },
  logo: { width: LOGO, height: LOGO, borderWidth: 1, borderColor: color.line, overflow: 'hidden' },
  facts: { flex: 1, gap: 4 },
  fact: { gap: 4, flexDirection: 'row', alignItems: 'center' },
  words: { ...text.small, flex: 1 },
  code: { width: 146, height: 146, marginTop: 30, marginBottom: 10, alignSelf: 'center' },
  hint: { ...text.name, color: color.ink2, textAlign: 'center' },
  enter: {
    height: 40,
    marginTop: 15,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: '#F1B304',
  },
  enterName: { ...text.name, color: color.card },
});

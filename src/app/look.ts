import { PixelRatio, Platform, StyleSheet, type TextStyle } from 'react-native';

export const color = {
  bg: '#F4F5F6',
  card: '#FFFFFF',
  /** The top of the login, workbench and my pages, and the discs of empty pictures. */
  mist: '#E8F0FB',
  ink: '#222222',
  ink2: '#666666',
  hint: '#767676',
  mute: '#8B8B8B',
  arrow: '#B0B3B8',
  line: '#E5E5E5',
  edge: '#D5D7DA',
  blue: '#0D73FC',
  /** Behind a count, and behind what is chosen. */
  blueTint: '#E7F1FF',
  blueChosen: '#0D73FC26',
  red: '#FF5656',
  amber: '#FF6C00',
  orange: '#FFA500',
  /** A lesson that nobody can book any more. */
  booked: '#4285F4',
  green: '#28A745',
  wechat: '#09BB07',
  /** State tags: ink on its tint. */
  leave: '#965700',
  leaveTint: '#FFF3E0',
  absent: '#D42A2A',
  absentTint: '#FFEFEF',
  /** All is well: ink on its tint. */
  fine: '#1C7A33',
  fineTint: '#E8F6EC',
  /** What was taken off a card without a lesson. */
  purple: '#751EF9',
  purpleTint: '#F0E8FE',
  /** Where nothing has happened yet. */
  idleTint: '#E7E9EC',
  /** A lesson that is still to be made up. */
  makeup: '#F79A49',
  veil: '#00000033',
  /** The part of a ring that nothing fills yet. */
  ring: '#ECEEF1',
  nobody: '#E3E8EF',
  /** Small discs behind icons, one tint a group. */
  discs: { blue: '#CFE1FF', green: '#C9F0DC', orange: '#FFE2BD', red: '#FFD9D6' },
};

/** Where things stand, in points. */
export const space = {
  /** Cards: from the screen, and from one another. */
  card: 12,
  /** Content inside its white surface. */
  inside: 20,
  /** Text on a card and above it, from the screen. */
  text: 32,
  /** What a list leaves under its last row for a floating button. */
  floating: 96,
};

export const radius = { picture: 4, card: 6, sheet: 12 };

/** One pixel of the screen. */
export const HAIRLINE = 1 / PixelRatio.get();

const outline = (size: number, stroke: number, ink = color.ink) => ({
  size,
  strokeWidth: (stroke * 24) / size, // lucide counts in 24ths of the icon
  color: ink,
});

/** How icons are drawn, from small to large: `<Bell {...icon.row} />`. */
export const icon = {
  arrow: outline(16, 1.6, color.arrow),
  note: outline(14, 1.3, color.mute),
  small: outline(20, 1.5),
  row: outline(22, 1.6),
  header: outline(24, 1.7),
  back: outline(26, 1.9),
  large: outline(28, 1.6),
  picture: outline(56, 1.8, color.mute),
};

/** The badge of a card category, from its first colour to its second. */
export const cardColors: Record<string, string[]> = {
  class_hour: ['#FA7B50', '#FA4E3F'],
  duration: ['#59E9AE', '#40CB59'],
  fee: ['#EEE061', '#BCCA63'],
};

/** Bold text: "900" is semibold, anything else medium. */
export const fontMediumBold = (weight: '700' | '900' = '700'): TextStyle =>
  Platform.select<TextStyle>({
    ios: { fontFamily: weight === '900' ? 'PingFangSC-Semibold' : 'PingFangSC-Medium' },
    android: { fontWeight: weight },
    default: { fontWeight: '600' }, // few computers have a Chinese face between regular and bold
  });

const medium = fontMediumBold();
const semibold = fontMediumBold('900');
const figure: TextStyle = {
  fontFamily: 'BarlowSemiCondensed-SemiBold',
  fontVariant: ['tabular-nums'],
};
const size = (fontSize: number, lineHeight: number, ink = color.ink): TextStyle => ({
  fontSize,
  lineHeight,
  color: ink,
  includeFontPadding: false,
});

/** The text styles of the app, from large to small. */
export const text = StyleSheet.create({
  /** One of these three a screen. */
  loginTitle: { ...size(28, 40), ...semibold },
  ownName: { ...size(24, 34), ...semibold },
  title: { ...size(22, 30), ...semibold },
  header: { ...size(18, 26), ...medium },
  sheetTitle: { ...size(18, 26), ...semibold },
  /** What is heavy in a row or on a card. */
  name: { ...size(16, 24), ...medium },
  row: size(16, 24),
  tab: size(15, 22),
  tabName: { ...size(15, 22), ...medium },
  bodyName: { ...size(14, 22), ...medium },
  body: size(14, 20),
  state: { ...size(13, 18), ...medium },
  small: size(13, 18, color.ink2),
  caption: size(12, 16, color.mute),
  /** The few letters of a tag. */
  tag: { ...size(12, 16), ...medium },
  tabBar: size(11, 14, color.ink2),
  figure: { ...size(28, 34), ...figure },
  lessonTime: { ...size(24, 28), ...figure },
  dayFigure: { ...size(18, 24), ...figure },
  amount: { ...size(16, 18), ...figure },
  ringCaption: size(10, 13, color.ink2),
  ringFigure: { ...size(15, 18), ...figure },
  badge: { ...size(12, 18, color.card), ...figure },
});

/** Below this width a phone has no place for the usual gaps. */
export const NARROW = 360;

/** From this width on the app stands on a tablet. */
export const TABLET = 700;

const hairline = { height: HAIRLINE, backgroundColor: color.line };

export const layout = StyleSheet.create({
  /**
   * Lists, forms and their search field keep one centred column on a tablet. Its cards are 640 wide,
   * as they stand 12 inside it.
   */
  column: { width: '100%', maxWidth: 664, marginHorizontal: 'auto' },
  /** The white surface that holds content. */
  card: {
    marginHorizontal: space.card,
    marginBottom: space.card,
    borderRadius: radius.card,
    backgroundColor: color.card,
  },
  hairline,
  /** The one that a row of `Rows` draws under itself, in the gap before the next. */
  underRow: { ...hairline, position: 'absolute', left: 0, right: 0, bottom: -HAIRLINE },
});

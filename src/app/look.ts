import { Platform, StyleSheet, type TextStyle } from 'react-native';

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
  green: '#28A745',
  /** State tags: ink on its tint. */
  leave: '#965700',
  leaveTint: '#FFF3E0',
  absent: '#D42A2A',
  absentTint: '#FFEFEF',
  veil: '#00000033',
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
  bodyName: { ...size(14, 22), ...medium },
  body: size(14, 20),
  state: { ...size(13, 18), ...medium },
  small: size(13, 18, color.ink2),
  caption: size(12, 16, color.mute),
  tabBar: size(11, 14, color.ink2),
  figure: { ...size(28, 34), ...figure },
  lessonTime: { ...size(24, 28), ...figure },
  dayFigure: { ...size(18, 24), ...figure },
  amount: { ...size(16, 18), ...figure },
  ringFigure: { ...size(15, 18), ...figure },
});

/** From this width on the app stands on a tablet. */
export const TABLET = 700;

export const layout = StyleSheet.create({
  /** Lists, forms and their search field keep one centred column on a tablet. */
  column: { width: '100%', maxWidth: 640, alignSelf: 'center' },
});

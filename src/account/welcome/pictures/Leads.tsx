/*
 * Draws a still picture out of views and icons: a poster with a price and a QR code, a count of
 * new leads, and three avatars. Its figures and names are fixed samples, and nothing in it reacts
 * to a tap. Scene gives the tinted ground, on which the styles at the end place the pieces.
 */
import QrCode from 'lucide-react-native/icons/qr-code';
import TrendingUp from 'lucide-react-native/icons/trending-up';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import { Avatar } from '../../../common/controls/Avatar';
import { Piece, Scene } from './Scene';

export const Leads = () => (
  <Scene tint="orange">
    <Piece style={styles.poster}>
      <View style={styles.head}>
        <Text style={styles.offer}>暑期体验课</Text>
        <Text style={styles.price}>¥ 9.9</Text>
      </View>
      <QrCode size={64} strokeWidth={1.3} color={color.ink} />
      <Text style={text.caption}>扫码报名</Text>
    </Piece>
    <Piece style={styles.growth}>
      <TrendingUp size={20} strokeWidth={1.9} color={color.green} />
      <View>
        <Text style={text.caption}>新增线索</Text>
        <Text style={text.dayFigure}>+36</Text>
      </View>
    </Piece>
    <Piece style={styles.people}>
      {['王', '李', '周'].map((name) => (
        <Avatar key={name} size={30} uri={`mlocal_image=${name}`} />
      ))}
    </Piece>
  </Scene>
);

/**
 * The poster is placed from the left edge and the other two from the right, so they shift against
 * one another if the scene's width changes. `head` needs its own stretch because the poster
 * centres its children: without it the blue would be as wide as the text.
 */
const styles = StyleSheet.create({
  poster: {
    top: 26,
    left: 36,
    width: 150,
    paddingBottom: 14,
    gap: 6,
    alignItems: 'center',
    overflow: 'hidden',
  },
  head: { alignSelf: 'stretch', padding: 16, marginBottom: 8, backgroundColor: color.blue },
  offer: { ...text.name, color: color.card },
  price: { ...text.figure, color: color.card },
  growth: {
    top: 104,
    right: 6,
    height: 60,
    paddingHorizontal: 14,
    gap: 10,
    flexDirection: 'row',
    alignItems: 'center',
  },
  people: {
    bottom: 24,
    right: 26,
    height: 50,
    paddingHorizontal: 12,
    gap: 8,
    borderRadius: 25,
    flexDirection: 'row',
    alignItems: 'center',
  },
});

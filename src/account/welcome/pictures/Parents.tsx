/*
 * Draws a sample of a lesson review with five stars and a drawing, a parent's answer to it, and a
 * heart. All of it is fixed text and icons, without state or taps. Most of the pieces are placed
 * on the scene by their own styles; the answer is the exception, being a row that is placed as a
 * whole.
 */
import Heart from 'lucide-react-native/icons/heart';
import Palette from 'lucide-react-native/icons/palette';
import Star from 'lucide-react-native/icons/star';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import { Avatar } from '../../../common/controls/Avatar';
import { Piece, Scene } from './Scene';

export const Parents = () => (
  <Scene tint="red">
    <Piece style={styles.review}>
      <View style={styles.stars}>
        <Text style={[text.name, styles.title]}>课堂点评</Text>
        {[1, 2, 3, 4, 5].map((star) => (
          <Star key={star} size={14} color={color.orange} fill={color.orange} />
        ))}
      </View>
      <View style={styles.work}>
        <Palette size={40} strokeWidth={1.3} color={color.blue} />
      </View>
      <Text style={text.small}>配色大胆，画面很有想象力！</Text>
    </Piece>
    <View style={styles.answer}>
      <Piece style={styles.bubble}>
        <Text style={styles.words}>孩子回家讲了一路</Text>
      </Piece>
      <Avatar size={30} uri="mlocal_image=陈" />
    </View>
    <Piece style={styles.like}>
      <Heart size={20} color={color.red} fill={color.red} />
    </Piece>
  </Scene>
);

/**
 * In `stars`, the title's flex: 1 takes the free width and pushes the stars to the right end.
 * `bubble` sets position: 'relative' to stand in the row beside the avatar, while `answer` carries
 * the place on the scene. The review has no height, so it grows with its text.
 */
const styles = StyleSheet.create({
  review: { top: 30, left: 16, width: 216, padding: 16, gap: 10 },
  stars: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  title: { flex: 1 },
  work: {
    height: 84,
    borderRadius: 6,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.discs.orange,
  },
  answer: {
    position: 'absolute',
    right: 8,
    bottom: 34,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
  bubble: {
    position: 'relative',
    paddingHorizontal: 14,
    paddingVertical: 10,
    backgroundColor: color.blue,
  },
  words: { ...text.body, color: color.card },
  like: {
    top: 188,
    right: 22,
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

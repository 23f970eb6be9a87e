/*
 * Draws a sample of a roll call: a lesson with a ring of its attendance, three students with their
 * state, and a note that the parents were told. The names and figures are constants, so the
 * picture is the same at each start.
 */
import BellRing from 'lucide-react-native/icons/bell-ring';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import { Avatar } from '../../../common/controls/Avatar';
import { Ring } from '../../../common/controls/Ring';
import { Tag } from '../../../common/controls/Tag';
import { Piece, Scene } from './Scene';

/**
 * The constant type keeps each tone as 'blue' or 'orange' instead of a plain string. The name is
 * the key, and its first character goes to the avatar: 陈思远 gives mlocal_image=陈.
 */
const roster = [
  { name: '陈思远', state: '签到', tone: 'blue' },
  { name: '许小满', state: '签到', tone: 'blue' },
  { name: '林一诺', state: '请假', tone: 'orange' },
] as const;

/**
 * The ring's figures add up, 7 signed and 1 on leave making 8, and the roster fits them with its
 * single 请假.
 */
export const RollCall = () => (
  <Scene tint="blue">
    <Piece style={styles.lesson}>
      <View>
        <Text style={text.name}>创意美术</Text>
        <Text style={text.lessonTime}>09:30</Text>
      </View>
      <Ring signed={7} leave={1} total={8} caption="签到" />
    </Piece>
    <Piece style={styles.roster}>
      {roster.map(({ name, state, tone }) => (
        <View key={name} style={styles.row}>
          <Avatar size={24} uri={`mlocal_image=${name[0]}`} />
          <Text style={[text.body, styles.name]}>{name}</Text>
          <Tag title={state} tone={tone} />
        </View>
      ))}
    </Piece>
    <Piece style={styles.told}>
      <BellRing size={18} strokeWidth={1.8} color={color.blue} />
      <Text style={text.bodyName}>已通知家长</Text>
    </Piece>
  </Scene>
);

/**
 * Three rows of 36 and a padding of 8 above and below make the roster 124 high, so another student
 * would add 36 towards the note at the bottom.
 */
const styles = StyleSheet.create({
  lesson: {
    top: 34,
    left: 18,
    width: 190,
    padding: 14,
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
  },
  roster: { top: 112, right: 10, width: 196, paddingVertical: 8, paddingHorizontal: 14 },
  row: { height: 36, gap: 8, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1 },
  told: {
    bottom: 24,
    left: 34,
    height: 40,
    paddingHorizontal: 14,
    gap: 8,
    borderRadius: 20,
    flexDirection: 'row',
    alignItems: 'center',
  },
});

/*
 * Draws a tappable row with overlapping faces from the front of the list, while the number beside
 * them counts everyone.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { Avatar } from '../../common/controls/Avatar';
import { Row } from '../../common/controls/Row';
import type { LessonStudent } from '../LessonStudent';

export type Receiver = Pick<LessonStudent, 'id' | 'name' | 'avatar_uri'>;

/**
 * The cut comes before the check for a picture: if two of the first five among seven receivers
 * have none, three faces show and the count still says 7.
 */
const FACES = 5;

/** Who gets a notice: the first faces, and how many they are. */
export const ReceiversRow = ({
  receivers,
  onPress,
}: {
  receivers: Receiver[];
  onPress: () => void;
}) => (
  <Row onPress={onPress}>
    <Text style={styles.label}>接收人</Text>
    {receivers.slice(0, FACES).map(
      ({ id, avatar_uri }) =>
        !!avatar_uri && (
          <View key={id} style={styles.face}>
            <Avatar size={30} uri={avatar_uri} />
          </View>
        ),
    )}
    <Text style={styles.count}>共{receivers.length}人</Text>
    <Arrow />
  </Row>
);

/**
 * A face is 30 wide with a border of 1 on each side, so 32, and a radius of 16 makes it round.
 */
const styles = StyleSheet.create({
  label: { ...text.row, flex: 1 },
  face: { marginLeft: -12, borderWidth: 1, borderColor: color.card, borderRadius: 16 },
  count: { ...text.body, marginLeft: 4, color: color.ink2 },
});

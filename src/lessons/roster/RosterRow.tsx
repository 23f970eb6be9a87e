import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { Avatar } from '../../common/controls/Avatar';
import { Row } from '../../common/controls/Row';
import type { NamedStudent } from '../../students/Student';

interface Props {
  student: NamedStudent;
  /** Under the name, each on lines of its own. */
  notes: string[];
  /** What can be done about it. */
  right?: ReactNode;
  onPress?: () => void;
}

/** Somebody who could be on a roll call, or was. */
export const RosterRow = ({ student: { name, avatar_uri }, notes, right, onPress }: Props) => (
  <Row left={<Avatar size={40} uri={avatar_uri} />} height={72} onPress={onPress}>
    <View style={styles.texts}>
      <Text style={text.name} numberOfLines={1}>
        {name}
      </Text>
      {notes.map((note) => (
        <Text key={note} style={text.small}>
          {note}
        </Text>
      ))}
    </View>
    {right}
    {onPress && <Arrow />}
  </Row>
);

const styles = StyleSheet.create({ texts: { flex: 1, paddingVertical: 12 } });

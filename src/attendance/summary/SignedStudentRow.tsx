/*
 * Draws one student of an attendance summary, with the counts at the right end. The kind of sign
 * comes from a context and not from a prop, so a list can render the row with nothing but its
 * item. `linesOf` turns that kind and the student's counts into the words shown.
 */
import { createContext, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';
import type { SignedStudent, SignKind } from '../SignRecordApi';
import { linesOf } from './signKinds';

/** What the students are listed for. */
export const ListedFor = createContext<SignKind>('not_sign');

export function SignedStudentRow({ item }: { item: SignedStudent }) {
  // Full attendance fills `whole` alone, any other kind `missed` and `due`: under 'absent', 3 of 8
  // gives "3次旷课" over "应到8次".
  const { whole, missed, due } = linesOf(useContext(ListedFor), item);
  const { name, avatar_uri } = item.student;
  return (
    <View style={styles.row}>
      <Avatar size={40} uri={avatar_uri} />
      <Text style={[text.name, styles.name]} numberOfLines={1}>
        {name}
      </Text>
      <View style={styles.counts}>
        {!!whole && <Text style={text.body}>{whole}</Text>}
        {!!missed && <Text style={styles.missed}>{missed}</Text>}
        {!!due && <Text style={text.small}>{due}</Text>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, gap: 12, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1 },
  counts: { gap: 2, alignItems: 'flex-end' },
  missed: { ...text.bodyName, color: color.amber },
});

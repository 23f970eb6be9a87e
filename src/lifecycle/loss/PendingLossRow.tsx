/*
 * Draws one student of the pending loss list: the avatar, then a line with the name, the pause
 * mark and the note, and below it the cards and classes. All that it shows comes from the one
 * item, and it keeps no state.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';
import { Tag } from '../../common/controls/Tag';
import type { PendingLoss } from './PendingLossApi';

/** A student who may be about to leave, with what they have left here. */
export function PendingLossRow({ item }: { item: PendingLoss }) {
  // Cards and classes arrive as ready text. An empty string must become false through `!!`, or it
  // would be put into a View as bare text.
  const { student, extra_note, student_cards_name: cards, current_class_name: classes } = item;
  return (
    <View style={styles.row}>
      <Avatar size={40} uri={student.avatar_uri} />
      <View style={styles.texts}>
        <View style={styles.first}>
          <Text style={styles.name} numberOfLines={1} ellipsizeMode="middle">
            {student.name}
          </Text>
          {student.pause && <Tag tone="orange" title="休学中" />}
          {!!extra_note && <Text style={styles.note}>{extra_note}</Text>}
        </View>
        {!!cards && <Text style={text.small}>持有课卡：{cards}</Text>}
        {!!classes && <Text style={text.small}>所在班：{classes}</Text>}
      </View>
    </View>
  );
}

/**
 * A long name shrinks and is cut in the middle, while the auto margin pushes the note to the far
 * right.
 */
const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row' },
  texts: { flex: 1, gap: 2 },
  first: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  name: { ...text.name, flexShrink: 1 },
  note: { ...text.small, marginLeft: 'auto' },
});

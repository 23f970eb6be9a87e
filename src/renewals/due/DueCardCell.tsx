/*
 * Draws one row for a student's card that is due for renewal: the avatar on the left, then the
 * student's name, the card type and, where known, the classes under way. It keeps no state and
 * makes no requests.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';
import { NameLine } from '../../common/controls/NameLine';
import { Tag } from '../../common/controls/Tag';
import { WithFigures } from '../../common/controls/WithFigures';
import type { DueCard } from '../../students/StudentApi/cards';

/** A card that runs out, and how often its student's parents heard of it. */
export const DueCardCell = ({ item }: { item: DueCard }) => {
  // Counts and notes are turned into booleans with `!!` before `&&`, because React Native would
  // try to draw a bare 0 or empty string outside a Text and fail.
  const { student, card_type, card_remain, card_remain_note, in_progress_class } = item;
  return (
    <View style={styles.row}>
      <Avatar size={40} uri={student?.avatar_uri} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <View style={styles.grow}>
            <NameLine name={student?.name}>
              {!!item.renew_notify_count && (
                <Tag title={`已通知${item.renew_notify_count}次`} tone="orange" />
              )}
            </NameLine>
          </View>
          {!!card_remain && <WithFigures style={text.small}>{card_remain}</WithFigures>}
        </View>
        <View style={styles.line}>
          <Text style={[text.body, styles.grow]} numberOfLines={1}>
            {card_type?.name}
          </Text>
          {!!card_remain_note && <Text style={text.small}>{card_remain_note}</Text>}
        </View>
        {!!in_progress_class && (
          <Text style={text.small} numberOfLines={2}>
            所在班:{in_progress_class}
          </Text>
        )}
      </View>
    </View>
  );
};

/**
 * The avatar's 40 and the gap of 12 start the texts 52 into the row; RemainNotifyList passes a
 * fixed textAt, so widths changed here concern it too.
 */
const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row' },
  texts: { flex: 1, gap: 2 },
  line: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  grow: { flex: 1 },
});

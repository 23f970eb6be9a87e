/*
 * Renders one conflict as a row: a clock, then title and time, small tags for place, teacher,
 * course and room, and last the reason. It keeps no state and works from texts that were put
 * together beforehand. Tags without a text are left out, and the whole block goes if none remain.
 */
import BookOpen from 'lucide-react-native/icons/book-open';
import Building2 from 'lucide-react-native/icons/building-2';
import Clock from 'lucide-react-native/icons/clock';
import DoorOpen from 'lucide-react-native/icons/door-open';
import UserRound from 'lucide-react-native/icons/user-round';
import { StyleSheet, View } from 'react-native';
import { color, icon, radius, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Row } from '../../common/controls/Row';
import type { ConflictTexts } from './conflictTexts';

/** A lesson, or a class's repeated lessons, that stand in the way of something. */
export function ConflictRow({ title, time, reason, lesson }: ConflictTexts) {
  // The order here is the order on screen. A lesson without a room has no name to show, so its tag
  // is filtered out together with the icon.
  const facts = [
    { Icon: Building2, fact: lesson.org_name },
    { Icon: UserRound, fact: lesson.teacher_name },
    { Icon: BookOpen, fact: lesson.course_name },
    { Icon: DoorOpen, fact: lesson.classroom?.name },
  ].filter(({ fact }) => fact);

  // Both conditions below are made real booleans, because React Native would try to render a bare
  // 0 or an empty string outside a `Text`.
  return (
    <Row
      left={
        <View style={styles.clock}>
          <Clock {...icon.row} />
        </View>
      }
    >
      <View style={styles.texts}>
        <Text style={text.name}>{title}</Text>
        <Text style={text.small}>{time}</Text>
        {facts.length > 0 && (
          <View style={styles.facts}>
            {facts.map(({ Icon, fact }) => (
              <View key={fact} style={styles.fact}>
                <Icon {...icon.note} />
                <Text style={styles.factText} numberOfLines={1}>
                  {fact}
                </Text>
              </View>
            ))}
          </View>
        )}
        {!!reason && <Text style={styles.reason}>{reason}</Text>}
      </View>
    </Row>
  );
}

/**
 * The clock is aligned to the top so that it stays beside the title when the texts grow. Tags wrap
 * onto further lines, and one that is wider than the row shrinks and has its single line cut off.
 */
const styles = StyleSheet.create({
  clock: { alignSelf: 'flex-start', paddingTop: 17 },
  texts: { flex: 1, gap: 4, paddingVertical: 16 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingTop: 4 },
  fact: {
    maxWidth: '100%',
    minHeight: 24,
    paddingHorizontal: 8,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: radius.picture,
    backgroundColor: color.bg,
  },
  factText: { ...text.caption, color: color.ink2, flexShrink: 1 },
  reason: { ...text.small, color: color.absent, paddingTop: 4 },
});

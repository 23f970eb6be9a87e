/*
 * Shows teacher, course and room of a class as small pairs of icon and text that wrap onto further
 * lines when they don't fit. The props are picked from SchoolClass, so a caller can spread a whole
 * class into it.
 */
import type { LucideIcon } from 'lucide-react-native';
import BookOpen from 'lucide-react-native/icons/book-open';
import MapPin from 'lucide-react-native/icons/map-pin';
import UserRound from 'lucide-react-native/icons/user-round';
import { StyleSheet, View } from 'react-native';
import { icon, text } from '../app/look';
import { Text } from '../app/Text';
import { placeName } from '../resources/Classroom';
import type { SchoolClass } from './SchoolClass';

type Props = Pick<SchoolClass, 'teacher_name' | 'course_name' | 'classroom'>;

/** Who teaches a class what, and where. */
export const ClassFacts = ({ teacher_name, course_name, classroom }: Props) => (
  <View style={styles.facts}>
    <Fact icon={UserRound} says={teacher_name} />
    <Fact icon={BookOpen} says={course_name} />
    <Fact icon={MapPin} says={classroom?.name && placeName(classroom)} />
  </View>
);

/**
 * A fact without a text takes no space, icon included. The `!!` matters for an empty text: it
 * becomes false, which React renders as nothing.
 */
const Fact = ({ icon: Icon, says }: { icon: LucideIcon; says?: string }) =>
  !!says && (
    <View style={styles.fact}>
      <Icon {...icon.note} />
      <Text style={[text.small, styles.words]} numberOfLines={1}>
        {says}
      </Text>
    </View>
  );

/**
 * A fact is at most as wide as the row, and its words shrink within that, so a long name is cut
 * off on its one line instead of running past the edge.
 */
const styles = StyleSheet.create({
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 2 },
  fact: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 4 },
  words: { flexShrink: 1 },
});

import type { LucideIcon } from 'lucide-react-native';
import BookOpen from 'lucide-react-native/icons/book-open';
import DoorOpen from 'lucide-react-native/icons/door-open';
import UserRound from 'lucide-react-native/icons/user-round';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../app/LocalizationUtils';
import { icon, text } from '../app/look';
import { Text } from '../app/Text';
import { Tag } from '../common/controls/Tag';
import type { SchoolClass } from './SchoolClass';

interface Props {
  classInfo: Pick<
    SchoolClass,
    'name' | 'appointment_enable' | 'teacher_name' | 'course_name' | 'classroom'
  >;
  /** Marks a class whose lessons students book. */
  badge?: boolean;
}

/** A class in short: its name, who teaches what, and where. */
export const CommonClassInfoView = ({ classInfo, badge }: Props) => (
  <View style={styles.lines}>
    <View style={styles.line}>
      <Text style={[text.name, styles.words]} numberOfLines={1}>
        {classInfo.name}
      </Text>
      {badge && classInfo.appointment_enable && <Tag title={LocalizedString('约课')} tone="blue" />}
    </View>
    <View style={styles.details}>
      <Detail icon={UserRound} says={classInfo.teacher_name} />
      <Detail icon={BookOpen} says={classInfo.course_name} />
      <Detail icon={DoorOpen} says={classInfo.classroom?.name} />
    </View>
  </View>
);

const Detail = ({ icon: Icon, says }: { icon: LucideIcon; says?: string }) =>
  !!says && (
    <View style={styles.line}>
      <Icon {...icon.note} />
      <Text style={[text.small, styles.words]} numberOfLines={1}>
        {says}
      </Text>
    </View>
  );

const styles = StyleSheet.create({
  lines: { gap: 4 },
  line: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 4 },
  words: { flexShrink: 1 },
  details: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
});

import { StyleSheet, View } from 'react-native';
import { text } from '../app/look';
import { Text } from '../app/Text';
import { OptionRow } from '../common/controls/OptionRow';
import { Tag } from '../common/controls/Tag';
import type { Course } from './Course';

interface Props {
  course: Course;
  chosen: boolean;
  several?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** A course in a picker. */
export const CourseOption = ({ course: { name, note, shared }, ...row }: Props) => (
  <OptionRow {...row}>
    <View style={styles.line}>
      <Text style={[text.name, styles.name]} numberOfLines={1}>
        {name}
      </Text>
      {shared && <Tag title="共享" tone="blue" />}
    </View>
    {!!note && <Text style={text.small}>{note}</Text>}
  </OptionRow>
);

const styles = StyleSheet.create({
  line: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1 },
});

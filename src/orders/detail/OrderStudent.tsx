/*
 * Shows the student of an order as one row with avatar and name, and opens the student's page on a
 * tap. With followed_by set, the row loses both its press handler and its arrow, so an arrow
 * stands only where a tap leads somewhere.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { Avatar } from '../../common/controls/Avatar';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { FormLabel } from '../../common/form/FormLabel';
import type { NamedStudent } from '../../students/Student';

interface Props {
  label: string;
  student?: NamedStudent;
}

/** Who an order is for, once that is known. */
export function OrderStudent({ label, student }: Props) {
  const navigation = useNavigation();
  // An empty name counts as no student, so no blank row appears.
  if (!student?.name) return null;
  const { id: student_id, name, avatar_uri, followed_by } = student;
  return (
    <Rows>
      <Row
        onPress={
          followed_by ? undefined : () => jumpPage(navigation, 'student_detail', { student_id })
        }
      >
        <FormLabel label={label} />
        <View style={styles.student}>
          <Avatar size={30} uri={avatar_uri} />
          <Text style={[text.name, styles.name]} numberOfLines={1}>
            {name}
          </Text>
        </View>
        {!followed_by && <Arrow />}
      </Row>
    </Rows>
  );
}

/**
 * flexShrink lets a long name give way and be cut to one line instead of pushing the arrow out.
 */
const styles = StyleSheet.create({
  student: { flex: 1, gap: 8, flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1 },
});

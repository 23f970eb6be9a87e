/*
 * Draws a card with a single row: a label, the student's avatar and the name, cut to one line.
 * With a change handler the row ends in a blue 更换, and a press anywhere on the row calls it;
 * without one that word is left out.
 */
import { StyleSheet } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Avatar } from '../../common/controls/Avatar';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { FormLabel } from '../../common/form/FormLabel';

interface Props {
  label: string;
  /**
   * May be absent: the row then still shows its label, with no name and no avatar address.
   */
  student?: { name: string; avatar_uri?: string | null };
  /** Chooses somebody else. */
  onChange?: () => void;
}

/** Who an order is for. */
export const OrderStudentRow = ({ label, student, onChange }: Props) => (
  <Rows>
    <Row onPress={onChange}>
      <FormLabel label={label} />
      <Avatar size={30} uri={student?.avatar_uri} />
      <Text style={styles.name} numberOfLines={1}>
        {student?.name}
      </Text>
      {onChange && <Text style={styles.change}>{LocalizedString('更换')}</Text>}
    </Row>
  </Rows>
);

/**
 * The name takes the width that is left, which keeps 更换 at the right end.
 */
const styles = StyleSheet.create({
  name: { ...text.name, flex: 1, marginLeft: 4 },
  change: { ...text.body, color: color.blue },
});

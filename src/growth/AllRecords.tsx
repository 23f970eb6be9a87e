/*
 * Draws a labelled checkbox whose state belongs to its caller.
 */
import { StyleSheet } from 'react-native';
import { CustomButton } from '../app/CustomButton';
import { text } from '../app/look';
import { Text } from '../app/Text';
import { CheckDisc } from '../common/controls/CheckDisc';

interface Props {
  on: boolean;
  /**
   * Gets the state that is wanted, the opposite of `on`. Nothing is stored here, so the disc
   * changes only when the caller passes the new value back.
   */
  onChange: (on: boolean) => void;
}

/** Beside the title of follow-up records: shows also those that a page leaves out. */
export const AllRecords = ({ on, onChange }: Props) => (
  <CustomButton
    style={styles.all}
    hideShadowView
    hitSlop={12}
    role="checkbox"
    aria-checked={on}
    onPress={() => onChange(!on)}
  >
    <CheckDisc on={on} />
    <Text style={text.small}>显示所有</Text>
  </CustomButton>
);

const styles = StyleSheet.create({ all: { gap: 6, flexDirection: 'row', alignItems: 'center' } });

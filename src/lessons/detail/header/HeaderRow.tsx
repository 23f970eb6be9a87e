/*
 * Sets a label in a column of fixed width and puts any content beside it, so that rows placed
 * under each other line up.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LANGUAGE_IS_EN, LocalizedString } from '../../../app/LocalizationUtils';
import { color, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import { Arrow } from '../../../common/controls/Arrow';
import { MaybeButton } from '../../../common/controls/MaybeButton';

interface Props {
  /**
   * Goes through LocalizedString, so callers pass the Chinese text. An empty label still takes up
   * its column.
   */
  label: string;
  /**
   * Also decides on the arrow: without it the row shows none.
   */
  onPress?: () => void;
  children: ReactNode;
}

/** A line of the lesson's header: what it tells, and then that. */
export const HeaderRow = ({ label, onPress, children }: Props) => (
  <MaybeButton style={styles.row} onPress={onPress}>
    <Text style={styles.label}>{LocalizedString(label)}</Text>
    <View style={styles.content}>{children}</View>
    {onPress && <Arrow />}
  </MaybeButton>
);

/**
 * The label keeps to the top when the content wraps onto more lines. Its width is wider in
 * English.
 */
const styles = StyleSheet.create({
  row: { minHeight: 40, flexDirection: 'row', alignItems: 'center' },
  label: {
    ...text.body,
    width: LANGUAGE_IS_EN ? 76 : 44,
    alignSelf: 'flex-start',
    paddingVertical: 10,
    color: color.mute,
  },
  content: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
});

/*
 * Fills the value part of a PickedRow with a picture; without a url, PickedRow falls back to its
 * text.
 */
import { Image, StyleSheet } from 'react-native';
import { radius } from '../../app/look';
import type { FormLabelProps } from './FormLabel';
import { PickedRow } from './PickedRow';

interface Props extends FormLabelProps {
  url?: string;
  /**
   * Passed on as onPress, not onPick, so Fixed doesn't take it away from the row.
   */
  onPress: () => void;
}

/** A row of a form that asks for one picture. */
export const PictureRow = ({ url, ...row }: Props) => (
  <PickedRow {...row}>
    {url && <Image source={{ uri: url }} aria-label="已选图片" style={styles.picture} />}
  </PickedRow>
);

const styles = StyleSheet.create({
  picture: {
    width: 90,
    height: 68,
    marginVertical: 12,
    marginRight: 8,
    borderRadius: radius.picture,
  },
});

/*
 * Offers a button for adding a row, and renders nothing where the `Fixed` context is truthy, so
 * that callers needn't check for themselves whether the list can be changed.
 */
import Plus from 'lucide-react-native/icons/plus';
import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { space } from '../../app/look';
import { Button } from '../../common/controls/Button';
import { Fixed } from '../../common/load/Fixed';

interface Props {
  title?: string;
  onPress: () => void;
}

/** Under the rows that it adds to. */
export const AddFieldButton = ({ title = '添加字段', onPress }: Props) =>
  !use(Fixed) && (
    <View style={styles.place}>
      <Button kind="secondary" icon={Plus} title={title} onPress={onPress} />
    </View>
  );

const styles = StyleSheet.create({ place: { paddingHorizontal: space.card } });

import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { space } from '../../app/look';
import { Button, type ButtonKind } from '../controls/Button';

interface Props {
  title?: string;
  kind?: ButtonKind;
  /** How many are chosen: "确定(2)". */
  count?: number;
  onPress: () => void;
}

/** The one button at the bottom of a sheet. */
export const SheetButton = ({ title = LocalizedString('确定'), count = 0, ...button }: Props) => (
  <View style={styles.place}>
    <Button title={count ? `${title}(${count})` : title} {...button} />
  </View>
);

const styles = StyleSheet.create({ place: { paddingHorizontal: space.inside, paddingTop: 16 } });

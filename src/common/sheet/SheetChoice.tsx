import { StyleSheet, View } from 'react-native';
import { space } from '../../app/look';
import { Button } from '../controls/Button';
import { SideBySide } from '../controls/SideBySide';

interface Act {
  title: string;
  onPress: () => void;
}
interface Props {
  /** Outlined, at the left. */
  second: Act;
  /** Blue, at the right: what most people should do. */
  first: Act;
}

/** The two buttons at the bottom of a sheet that asks something. */
export const SheetChoice = ({ second, first }: Props) => (
  <View style={styles.place}>
    <SideBySide>
      <Button kind="secondary" {...second} />
      <Button {...first} />
    </SideBySide>
  </View>
);

const styles = StyleSheet.create({ place: { paddingHorizontal: space.inside, paddingTop: 16 } });

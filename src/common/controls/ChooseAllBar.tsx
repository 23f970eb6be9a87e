import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { BottomBar } from './BottomBar';
import { Button } from './Button';
import { CheckDisc } from './CheckDisc';

interface Props {
  /** All are chosen. */
  isAll: boolean;
  /** Chooses all, or none: `toggleAll` of `useChosen`. */
  onAll: () => void;
  /** How many are: "已选3名". */
  count: string;
  /** What is done with them. */
  title: string;
  onPress: () => void;
}

/** Under rows that several are chosen from. */
export const ChooseAllBar = ({ isAll, onAll, count, title, onPress }: Props) => (
  <BottomBar>
    <CustomButton style={styles.all} role="checkbox" aria-checked={isAll} onPress={onAll}>
      <CheckDisc on={isAll} />
      <Text style={text.row}>全选</Text>
    </CustomButton>
    <View style={styles.count}>
      <Text style={text.small}>{count}</Text>
    </View>
    <View style={styles.button}>
      <Button title={title} onPress={onPress} />
    </View>
  </BottomBar>
);

const styles = StyleSheet.create({
  all: { height: 44, gap: 8, flexDirection: 'row', alignItems: 'center' },
  count: { flex: 1, height: 44, marginLeft: 8, justifyContent: 'center' },
  button: { width: 120, height: 44 },
});

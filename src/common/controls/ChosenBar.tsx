import ChevronUp from 'lucide-react-native/icons/chevron-up';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { BottomBar } from './BottomBar';
import { Button } from './Button';
import { CheckDisc } from './CheckDisc';
import { MaybeButton } from './MaybeButton';

interface Props {
  /** Offers "全选": chooses all, or none, as `toggleAll` of `useChosen` does. */
  onAll?: () => void;
  /** All are chosen. */
  isAll?: boolean;
  /** Before the count: the faces of those chosen. */
  left?: ReactNode;
  /** How many are chosen, or the page's own words for it: "已选3名，共12名". */
  count: number | string;
  /** Shows which. */
  onLook?: () => void;
  /** What is done with them. */
  title: string;
  onPress: () => void;
}

/** Under rows that several are chosen from. */
export const ChosenBar = ({ onAll, isAll, left, count, onLook, title, onPress }: Props) => (
  <BottomBar>
    {onAll && (
      <CustomButton style={styles.all} role="checkbox" aria-checked={isAll} onPress={onAll}>
        <CheckDisc on={!!isAll} />
        <Text style={text.row}>全选</Text>
      </CustomButton>
    )}
    <MaybeButton style={styles.count} onPress={onLook}>
      {left}
      <Text style={[text.small, !left && styles.wraps]}>
        {typeof count === 'number' ? `已选择${count}个` : count}
      </Text>
      {onLook && <ChevronUp {...icon.arrow} />}
    </MaybeButton>
    <View style={styles.button}>
      <Button title={title} onPress={onPress} />
    </View>
  </BottomBar>
);

const styles = StyleSheet.create({
  all: { height: 44, marginRight: 4, gap: 8, flexDirection: 'row', alignItems: 'center' },
  count: {
    flexGrow: 1,
    flexShrink: 1,
    height: 44,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'center',
  },
  wraps: { flexShrink: 1 },
  button: { width: 104, minWidth: 84, flexShrink: 1000, height: 44 }, // gives way to the count
});

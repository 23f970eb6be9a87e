import ChevronUp from 'lucide-react-native/icons/chevron-up';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { BottomBar } from './BottomBar';
import { Button } from './Button';
import { MaybeButton } from './MaybeButton';

interface Props {
  /** Before the count: the faces of those chosen. */
  left?: ReactNode;
  /** How many are chosen: "已选择3个". */
  count: string;
  /** Shows which. */
  onLook?: () => void;
  /** What is done with them. */
  title: string;
  onPress: () => void;
}

/** Under rows that several are chosen from, one by one. */
export const ChosenBar = ({ left, count, onLook, title, onPress }: Props) => (
  <BottomBar>
    <MaybeButton style={styles.count} onPress={onLook}>
      {left}
      <Text style={text.body} numberOfLines={1}>
        {count}
      </Text>
      {onLook && <ChevronUp {...icon.arrow} />}
    </MaybeButton>
    <View style={styles.button}>
      <Button title={title} onPress={onPress} />
    </View>
  </BottomBar>
);

const styles = StyleSheet.create({
  count: { flex: 1, height: 44, gap: 4, flexDirection: 'row', alignItems: 'center' },
  button: { width: 120, height: 44 },
});

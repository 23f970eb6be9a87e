import { StyleSheet } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from './Arrow';
import { MaybeButton } from './MaybeButton';

interface Props {
  title: string;
  /** Left out where all around it is the button. */
  onPress?: () => void;
}

/** What opens more of what stands at its left: "查看详情". */
export const ArrowLink = ({ title, onPress }: Props) => (
  <MaybeButton style={styles.link} hitSlop={12} onPress={onPress}>
    <Text style={styles.title}>{LocalizedString(title)}</Text>
    <Arrow />
  </MaybeButton>
);

const styles = StyleSheet.create({
  link: { gap: 4, flexDirection: 'row', alignItems: 'center' },
  title: { ...text.body, color: color.ink2 },
});

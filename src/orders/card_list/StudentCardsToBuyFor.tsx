import Search from 'lucide-react-native/icons/search';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { icon, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { StudentCardCell } from '../../cards/SelectStudentCardListCell/StudentCardCell';
import type { StudentCard } from '../../cards/StudentCard';

interface Props {
  cards: StudentCard[];
  title?: string;
  onPress?: (card: StudentCard) => void;
  /** Over the card types that follow. */
  typesTitle: string;
  /** Left out where there is nothing to search. */
  onSearch?: () => void;
}

/** The student's own cards, above the card types that a new one can be of. */
export const StudentCardsToBuyFor = ({ cards, title, onPress, typesTitle, onSearch }: Props) => (
  <View style={layout.column}>
    {cards.length > 0 && title && <Text style={styles.title}>{LocalizedString(title)}</Text>}
    {cards.map((card) => (
      <StudentCardCell key={card.id} item={card} onPress={() => onPress?.(card)} />
    ))}
    <View style={styles.types}>
      <Text style={styles.title}>{LocalizedString(typesTitle)}</Text>
      {onSearch && <IconButton icon={Search} look={icon.row} label="搜索课卡" onPress={onSearch} />}
    </View>
  </View>
);

const styles = StyleSheet.create({
  title: { ...text.name, flex: 1, paddingHorizontal: space.text, paddingVertical: 10 },
  types: { paddingRight: 20, flexDirection: 'row', alignItems: 'center' },
});

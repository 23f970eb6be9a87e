import Search from 'lucide-react-native/icons/search';
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, space, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  /** What can be searched: "搜索报名记录". */
  title: string;
  onPress: () => void;
}

/** Opens a list's search. It looks like its field, and stands in the header as its `search`. */
export const SearchButton = ({ title, onPress }: Props) => (
  <CustomButton style={styles.field} hitSlop={4} onPress={onPress} accessible>
    <Search size={16} strokeWidth={1.9} color={color.hint} />
    <Text style={styles.title}>{LocalizedString(title)}</Text>
  </CustomButton>
);

/** What a search is opened from, and typed into. */
export const searchField = {
  height: 36,
  paddingHorizontal: space.inside, // its icon stands over the text of the cards
  gap: 6,
  flexDirection: 'row',
  alignItems: 'center',
  borderRadius: 18,
  backgroundColor: color.card,
} as const;

const styles = StyleSheet.create({
  field: searchField,
  title: { ...text.body, color: color.hint },
});

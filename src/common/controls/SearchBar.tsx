import Funnel from 'lucide-react-native/icons/funnel';
import { useRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { SearchButton } from './SearchButton';

interface Props {
  /** What can be searched: "搜索学员". */
  title: string;
  onSearch: () => void;
  /** Some filter is in force. */
  isFiltered?: boolean;
  /** Gets the lower edge of the bar in the window. Left out, there is only the search. */
  onFilter?: (bottom: number) => void;
}

/** Stands above a list: searches it, and narrows it down. */
export function SearchBar({ title, onSearch, isFiltered, onFilter }: Props) {
  const bar = useRef<ViewInstance>(null);
  const ink = isFiltered ? color.blue : color.ink;
  return (
    <View ref={bar} style={[layout.column, styles.bar]} collapsable={false}>
      <View style={styles.search}>
        <SearchButton title={title} onPress={onSearch} />
      </View>
      {onFilter && (
        <CustomButton
          style={styles.filter}
          hideShadowView
          aria-selected={isFiltered}
          onPress={() =>
            bar.current?.measureInWindow((_x, y, _width, height) => onFilter(y + height))
          }
          accessibilityLabel={LocalizedString('筛选')}
        >
          <Text style={[text.tabName, { color: ink }]}>{LocalizedString('筛选')}</Text>
          <Funnel {...icon.small} size={16} color={ink} fill={isFiltered ? ink : 'none'} />
        </CustomButton>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 44,
    marginTop: -4, // the field stands right under the header
    marginBottom: 4,
    paddingHorizontal: space.card,
    flexDirection: 'row',
    alignItems: 'center',
  },
  search: { flex: 1 },
  filter: { height: 44, paddingHorizontal: 16, gap: 4, flexDirection: 'row', alignItems: 'center' },
});

import Funnel from 'lucide-react-native/icons/funnel';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { SearchButton } from '../../common/controls/SearchButton';
import { CommonShowRightFilterModal } from './CommonShowRightFilterModal';
import type { FilterSection, Filters } from './FilterSection';

interface Props {
  /** Those in force. */
  filters?: Filters;
  /** Without any, there is only the search. */
  filter_options?: FilterSection[];
  clickSearchBtn: () => void;
  didUpdateFilters?: (filters: Filters) => void;
}

/** Stands above a list of students: searches it, and narrows it down. */
export function StudentFilterHeaderView({
  filters = {},
  filter_options: sections = [],
  clickSearchBtn,
  didUpdateFilters,
}: Props) {
  const openModal = useModal();
  const on = Object.keys(filters).length > 0;
  const ink = on ? color.blue : color.ink;
  const change = async () => {
    const chosen = await openModal(CommonShowRightFilterModal, { sections, filters });
    if (chosen) didUpdateFilters?.(chosen);
  };

  return (
    <View style={[layout.column, styles.bar]}>
      <View style={styles.search}>
        <SearchButton title={LocalizedString('搜索学员')} onPress={clickSearchBtn} />
      </View>
      {sections.length > 0 && (
        <CustomButton
          style={styles.filter}
          hideShadowView
          aria-selected={on}
          onPress={change}
          accessibilityLabel={LocalizedString('筛选')}
        >
          <Text style={[text.tabName, { color: ink }]}>{LocalizedString('筛选')}</Text>
          <Funnel {...icon.small} size={16} color={ink} fill={on ? ink : 'none'} />
        </CustomButton>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 44, paddingHorizontal: space.card, flexDirection: 'row', alignItems: 'center' },
  search: { flex: 1 },
  filter: { height: 44, paddingHorizontal: 16, gap: 4, flexDirection: 'row', alignItems: 'center' },
});

import Funnel from 'lucide-react-native/icons/funnel';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { SearchButton } from '../../common/controls/SearchButton';
import { CommonShowRightFilterModal } from './CommonShowRightFilterModal';
import { type FilterOptions, type FilterSection, type Filters, keysOf } from './FilterSection';

interface Props {
  /** Those in force. */
  filters?: Filters;
  /** Without any, there is only the search. */
  filter_options?: FilterOptions;
  clickSearchBtn: () => void;
  didUpdateFilters?: (filters: Filters) => void;
}

/** Stands above a list of students: searches it, and narrows it down. */
export function StudentFilterHeaderView({
  filters = {},
  filter_options = [],
  clickSearchBtn,
  didUpdateFilters,
}: Props) {
  const openModal = useModal();
  const on = Object.keys(filters).length > 0;
  const ink = on ? color.blue : color.ink;
  /** The sections that set what is in force: one that has gone since must still take it back. */
  const [used, setUsed] = useState<FilterSection[]>([]);

  async function change() {
    const now = typeof filter_options === 'function' ? await filter_options() : filter_options;
    const gone = used.filter(
      (old) => keysOf(old).some((key) => key in filters) && !now.some(({ key }) => key === old.key),
    );
    const sections = [...now, ...gone];
    const chosen = await openModal(CommonShowRightFilterModal, { sections, filters });
    if (!chosen) return;
    setUsed(sections);
    didUpdateFilters?.(chosen);
  }

  return (
    <View style={[layout.column, styles.bar]}>
      <View style={styles.search}>
        <SearchButton title="搜索学员" onPress={clickSearchBtn} />
      </View>
      {(filter_options.length > 0 || typeof filter_options === 'function') && (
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

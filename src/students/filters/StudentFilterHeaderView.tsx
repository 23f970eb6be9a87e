import { useState } from 'react';
import { useModal } from '../../app/useModal';
import { SearchBar } from '../../common/controls/SearchBar';
import { CommonShowRightFilterModal } from './CommonShowRightFilterModal';
import {
  type FilterOptions,
  type Filters,
  keysOf,
  type StudentFilterSection,
} from './StudentFilterSection';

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
  /** The sections that set what is in force: one that has gone since must still take it back. */
  const [used, setUsed] = useState<StudentFilterSection[]>([]);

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

  const hasFilters = filter_options.length > 0 || typeof filter_options === 'function';
  return (
    <SearchBar
      title="搜索学员"
      onSearch={clickSearchBtn}
      isFiltered={Object.keys(filters).length > 0}
      onFilter={hasFilters ? change : undefined}
    />
  );
}

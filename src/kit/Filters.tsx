/*
 * Shows a filter bar with quick chips and a modal for finer filters. The chosen chip and the
 * filter values are separate states, and neither resets the other. The bar is marked as filtered
 * by the modal's values alone, not by the chip.
 */
import { useState } from 'react';
import { useModal } from '../app/useModal';
import { FilterBar } from '../common/controls/FilterBar';
import { type FilterSection, type FilterValues, isNarrowed } from '../crm/filters/FilterSection';
import { LeadsFiltersModal } from '../crm/filters/LeadsFiltersModal';

/**
 * The name doubles as the id, so the chip kept in state is the caption itself.
 */
const CHIPS = ['7天未跟进', '30天未跟进', '有试听安排', '已成单'].map((name) => ({
  id: name,
  name,
}));
const options = ['A', 'B', 'C', 'D'].map((name) => ({ name, value: name }));
/**
 * Only the section for choosing among options brings a list of them; the date range needs none.
 */
const sections: FilterSection[] = [
  { key: 'intention', title: '意向度', type: 'multi_select', options },
  { key: 'create_time', title: '创建时间', type: 'date_range' },
];

export function Filters() {
  const openModal = useModal();
  const [chip, setChip] = useState<string>();
  // The modal starts from these values and returns the new ones. If it is closed without a result,
  // the old values are put back unchanged.
  const [values, setValues] = useState<FilterValues>({});
  return (
    <FilterBar
      chips={CHIPS}
      chosen={chip}
      onChange={setChip}
      isFiltered={isNarrowed(values, '')}
      onFilter={async (top) =>
        setValues((await openModal(LeadsFiltersModal, { top, sections, values })) ?? values)
      }
    />
  );
}

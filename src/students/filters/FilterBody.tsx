/*
 * Chooses the control for a filter section by its type: age fields, a box that opens a sheet, or
 * chips. Whichever it is, the outcome is reported as a partial set of filters, and nothing is
 * stored here.
 */
import { useModal } from '../../app/useModal';
import { Choices } from '../../common/controls/Choices';
import { CardTypesFilterModal } from './CardTypesFilterModal';
import { FilterAges } from './FilterAges';
import { FilterBox } from './FilterBox';
import { SelectGradeModal } from './SelectGradeModal';
import type { FilterOption, Filters, StudentFilterSection } from './StudentFilterSection';

type Value = FilterOption['value'];

interface Props {
  section: StudentFilterSection;
  filters: Filters;
  /** A value that is missing is taken back. */
  onChange: (changed: Filters) => void;
}

/** What a section of the filter sheet is set with. */
export function FilterBody({ section, filters, onChange }: Props) {
  const openModal = useModal();
  const { card_types = [], grade = '' } = filters;

  if (section.type === 'age') return <FilterAges {...filters} onChange={onChange} />;
  if (section.type === 'grade') {
    // A sheet closed without an answer keeps the present grade. The ?? lets an empty text through,
    // which is how a grade is cleared.
    const choose = async () =>
      onChange({ grade: (await openModal(SelectGradeModal, { grade })) ?? grade });
    return <FilterBox value={grade} placeholder="选择年级" onPress={choose} />;
  }
  if (section.type === 'card_type') {
    // Entries lacking an id or a name are left out of the text in the box.
    const names = card_types.flatMap(({ id, name }) => (id && name ? name : []));
    const given = { types: section.options, chosen: card_types };
    // An empty list is a real answer and clears the choice; a missing one keeps the old list.
    const choose = async () =>
      onChange({ card_types: (await openModal(CardTypesFilterModal, given)) ?? card_types });
    return <FilterBox value={names.join('、')} placeholder="选择所购课卡" onPress={choose} />;
  }

  const { key, options, type } = section;
  const chosen = filters[key] as Value | Value[] | undefined;
  const toggle = (value: Value) => {
    // In a single choice, tapping the chosen value again takes it back.
    if (type === 'select') return onChange({ [key]: value === chosen ? undefined : value });
    const before = (chosen ?? []) as Value[];
    const rest = before.filter((one) => one !== value);
    // A shorter rest means the value was chosen before. With [1, 2], tapping 2 leaves [1], and
    // tapping 3 gives [1, 2, 3].
    onChange({ [key]: rest.length < before.length ? rest : [...before, value] });
  };
  // Choices tells its chips apart by id, so the value takes that place and comes back to toggle.
  const chips = options.map(({ name, value }) => ({ id: value, name }));
  return <Choices options={chips} chosen={chosen} onPress={toggle} />;
}

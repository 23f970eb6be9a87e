/*
 * Lets the user narrow the make-ups by kind and by teacher in a panel that works on a draft. The
 * draft starts from the filters passed in and changes with each choice or reset. Only onDone hands
 * it back, through close, so the caller's list stays as it was until then.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { localizedNames } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { type Closable, useModal } from '../../app/useModal';
import { Choices } from '../../common/controls/Choices';
import { DownMark } from '../../common/controls/DownMark';
import { FilterPanel, FilterPart } from '../../common/sheet/FilterPanel';
import { SelectTeacherModal } from '../../org/SelectTeacherModal';
import type { MakeupListFilters } from '../MakeupApi';

/** The filters that the panel has, with the teacher by name. */
export interface ChosenFilters {
  /**
   * Undefined stands for make-ups of either kind.
   */
  makeup_type?: MakeupListFilters['makeup_type'];
  /**
   * The name is kept beside the id because the panel shows it, while the request takes only the
   * id.
   */
  teacher?: { id: number; name: string };
}
interface Props extends Closable<ChosenFilters> {
  top: number;
  filters: ChosenFilters;
}

/**
 * The const assertion keeps the ids as literal types, so that a pressed id fits makeup_type.
 */
const WAYS = [
  { id: 'follow', name: '跟班补课' },
  { id: 'single', name: '单独补课' },
] as const;

/** Narrows the make-ups to one kind, or to those of a teacher. */
export function MakeupManagerFiltersView({ top, filters, close }: Props) {
  const openModal = useModal();
  // The passed filters only seed this state; a later change of the prop would not reach an open
  // panel.
  const [{ makeup_type, teacher }, setFilters] = useState(filters);

  async function chooseTeacher() {
    const picked = await openModal(SelectTeacherModal, { selTeacher: teacher });
    // Closing the picker without a teacher keeps the earlier one. The setter replaces the whole
    // draft, so makeup_type has to be repeated here or it would be lost.
    if (picked?.id)
      setFilters({ makeup_type, teacher: { id: picked.id, name: picked.name ?? '' } });
  }
  // After a reset, close still gets an object, with both fields undefined. The caller can thus
  // tell "no filters" from a panel that was dismissed.
  return (
    <FilterPanel
      top={top}
      onReset={() => setFilters({})}
      onDone={() => close({ makeup_type, teacher })}
    >
      <FilterPart title="补课方式">
        <Choices
          options={localizedNames(WAYS)}
          chosen={makeup_type}
          onPress={(id) =>
            setFilters({ teacher, makeup_type: id === makeup_type ? undefined : id })
          }
        />
      </FilterPart>
      <FilterPart title="上课老师">
        <CustomButton style={styles.teacher} onPress={chooseTeacher}>
          <Text style={[text.row, !teacher && styles.hint]}>{teacher?.name ?? '选择老师'}</Text>
          <DownMark />
        </CustomButton>
      </FilterPart>
    </FilterPanel>
  );
}

const styles = StyleSheet.create({
  teacher: {
    height: 44,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderRadius: 22,
    backgroundColor: color.bg,
  },
  hint: { color: color.hint },
});

/*
 * Holds a tapped category as a draft and passes it to `close` when the button under the list is
 * pressed.
 */
import { useState } from 'react';
import type { Closable } from '../../app/useModal';
import type { Cleared } from '../../common/controls/Option';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import type { SundryCategory } from '../Sundry';

type Choice = SundryCategory | Cleared;

interface Props extends Closable<Choice> {
  categories: SundryCategory[];
  category: Choice;
}

export function SelectCategoryModal({ categories, category, close }: Props) {
  // Starts from the category given and does not follow that prop later. Clearing sets `{}`, whose
  // missing id matches no row that has one.
  const [chosen, setChosen] = useState(category);
  return (
    <CommonBottomSheet
      title="选择分类"
      clearSelect={() => setChosen({})}
      dataSource={categories}
      renderItem={(row) => (
        <OptionRow name={row.name} chosen={row.id === chosen.id} onPress={() => setChosen(row)} />
      )}
    >
      <SheetButton onPress={() => close(chosen)} />
    </CommonBottomSheet>
  );
}

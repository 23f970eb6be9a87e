import { useState } from 'react';
import type { Closable } from '../../app/useModal';
import type { FieldOption } from '../../common/CustomFieldDef';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';

interface Props extends Closable<FieldOption[]> {
  /** Of the field. */
  title: string;
  /** There is at least one. */
  options: FieldOption[];
  chosen?: FieldOption[];
  /** More than one can be chosen. */
  multiple?: boolean;
}

/** Picks the value of a field of the org's own. Answers in the order of the options. */
export function CommonChoiceModal({ title, options, chosen: given = [], multiple, close }: Props) {
  const [ids, setIds] = useState(given.map(({ id }) => id));
  const isChosen = ({ id }: FieldOption) => ids.includes(id);
  const press = (option: FieldOption) => {
    if (isChosen(option)) return setIds(ids.filter((id) => id !== option.id));
    setIds(multiple ? [...ids, option.id] : [option.id]);
  };
  return (
    <CommonBottomSheet
      title={`选择${title}`}
      dataSource={options}
      renderItem={(option) => (
        <OptionRow
          several
          name={option.value}
          chosen={isChosen(option)}
          onPress={() => press(option)}
        />
      )}
    >
      <SheetButton onPress={() => close(options.filter(isChosen))} />
    </CommonBottomSheet>
  );
}

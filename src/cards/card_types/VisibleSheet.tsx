import type { ReactNode } from 'react';
import { OptionRow } from '../../common/controls/OptionRow';
import { useSubmit } from '../../common/form/useSubmit';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import { useChosen } from '../../common/sheet/useChosen';

interface Props<Row> {
  title: string;
  rows: Row[];
  isVisible: (row: Row) => boolean | undefined;
  renderItem: (row: Row) => ReactNode;
  /** Gets those that are ticked, in the order of the rows. The sheet stays until it is done. */
  save: (ids: number[]) => Promise<void>;
}

/** Ticks what parents can choose when they renew a card. */
export function VisibleSheet<Row extends { id: number }>({
  title,
  rows,
  isVisible,
  renderItem,
  save,
}: Props<Row>) {
  const { isChosen, toggle } = useChosen(rows.filter(isVisible));
  const submit = useSubmit(() => save(rows.filter(isChosen).map(({ id }) => id)));
  return (
    <CommonBottomSheet
      title={title}
      subTitle="家长续费此课卡类型时可选"
      hiddenTopRightCloseBtn
      dataSource={rows}
      renderItem={(row) => (
        <OptionRow several chosen={isChosen(row)} onPress={() => toggle(row)}>
          {renderItem(row)}
        </OptionRow>
      )}
    >
      <SheetButton onPress={submit} />
    </CommonBottomSheet>
  );
}

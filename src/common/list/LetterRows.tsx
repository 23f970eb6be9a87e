/*
 * Draws letters and rows from one flat array in a single FlashList: strings become sticky section
 * headers, objects become guarded rows. The sticky positions and the target of `scrollToLetter`
 * are both places in `dataSource`, so the array can go to FlashList as it is, with no mapping
 * between.
 */
import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { useImperativeHandle, useMemo, useRef } from 'react';
import type { LetterRowsProps } from './LetterRowsProps';
import { ListBottom } from './ListBottom';
import { Drawn, RowGuard } from './RowGuard';

export function LetterRows<Row extends object>({
  dataSource,
  renderHeaderItem,
  renderItem,
  ref,
  ...list
}: LetterRowsProps<Row>) {
  const handle = useRef<FlashListRef<string | Row>>(null);
  // For ['A', row, row, 'B', row] this gives [0, 3]: an empty array adds nothing to the result of
  // `flatMap`, so rows drop out.
  const headers = useMemo(
    () => dataSource.flatMap((item, index) => (typeof item === 'string' ? index : [])),
    [dataSource],
  );

  useImperativeHandle(ref, () => ({
    scrollToLetter(letter) {
      // A letter that heads nothing gives -1, and the list stays where it is.
      const index = dataSource.indexOf(letter);
      if (index >= 0) handle.current?.scrollToIndex({ index, animated: false });
    },
  }));

  return (
    <FlashList
      ref={handle}
      data={dataSource}
      getItemType={(item) => (typeof item === 'string' ? 'sectionHeader' : 'row')}
      renderItem={({ item, index }) =>
        typeof item === 'string' ? (
          <Drawn by={() => renderHeaderItem?.(item, index)} />
        ) : (
          <RowGuard item={item}>
            <Drawn by={() => renderItem?.({ item, index })} />
          </RowGuard>
        )
      }
      stickyHeaderIndices={headers}
      extraData={list.extraData}
      ListFooterComponent={ListBottom}
      ListEmptyComponent={list.empty}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
    />
  );
}

import { type ReactElement, type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { LetterBar } from './LetterBar';
import { LetterRows } from './LetterRows';
import type { LetterRowsHandle } from './LetterRowsProps';
import { useIsIdle } from './useIsIdle';

interface Props<Row> {
  /** Letters and the rows under them, in one list: the form the local student copy answers in. */
  dataSource?: (string | Row)[];
  /** The index bar's. Without any there is no bar. */
  letters?: string[];
  renderHeaderItem?: (letter: string, index: number) => ReactNode;
  /** All rows are equally high, and so are all headers. */
  renderItem?: (place: { item: Row; index: number }) => ReactNode;
  listEmptyComponent?: ReactElement;
  /** What rows show besides their item, such as a selection. */
  extraData?: unknown;
}

/**
 * A long list under initial letters, with a bar at its edge that jumps to them. When the selection
 * changes every row in sight is asked for anew, so draw them with a `memo` component.
 */
export function CommonLetterList<Row extends object>({
  dataSource = [],
  letters = [],
  listEmptyComponent,
  ...drawing
}: Props<Row>) {
  const rows = useRef<LetterRowsHandle>(null);
  const hasBar = useIsIdle(letters.length > 0) && letters.length > 0; // the rows come first
  return (
    <View style={styles.fill}>
      <LetterRows ref={rows} dataSource={dataSource} empty={listEmptyComponent} {...drawing} />
      {hasBar && (
        <LetterBar letters={letters} onPick={(letter) => rows.current?.scrollToLetter(letter)} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });

import { type ComponentType, type ReactElement, type ReactNode, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { LetterBar } from './LetterBar';
import { List } from './List';
import type { ListHandle, RowProps, Section } from './ListProps';

interface Props<Row> {
  /** Letters and the rows under them, in one list: the form the local student copy answers in. */
  dataSource: (string | Row)[];
  /** The letters of the index bar. Without any there is no bar. */
  letters: string[];
  id: (row: Row) => string | number;
  row: ComponentType<RowProps<Row>>;
  header?: ComponentType<{ title: string }>;
  rowHeight?: number;
  headerHeight?: number;
  /** Stand still above and below the list. */
  above?: ReactNode;
  below?: ReactNode;
  /** Scroll with the rows. */
  top?: ReactElement;
  bottom?: ReactElement;
  empty?: ReactElement;
}

/** A long list under initial letters, with a bar at its edge that jumps to them. */
export function CommonLetterList<Row extends object>(props: Props<Row>) {
  const { dataSource, letters, above, below, header = LetterHeader, ...list } = props;
  const handle = useRef<ListHandle>(null);
  const sections = useMemo(() => sectionsOf(dataSource), [dataSource]);

  return (
    <View style={styles.fill}>
      {above}
      <List
        ref={handle}
        sections={sections}
        header={header}
        rowHeight={ROW}
        headerHeight={HEADER}
        {...list}
      />
      {below}
      {letters.length > 0 && (
        <LetterBar letters={letters} onPick={(letter) => handle.current?.scrollToSection(letter)} />
      )}
    </View>
  );
}

function sectionsOf<Row>(dataSource: (string | Row)[]) {
  const sections: Section<Row>[] = [];
  for (const entry of dataSource) {
    if (typeof entry === 'string') sections.push({ title: entry, rows: [] });
    else if (sections.length) sections[sections.length - 1].rows.push(entry);
    else sections.push({ title: '', rows: [entry] });
  }
  return sections;
}

const ROW = 80;
const HEADER = 32;

const LetterHeader = ({ title }: { title: string }) => (
  <View style={styles.header}>
    <Text style={text.bodyName}>{title}</Text>
  </View>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  header: {
    height: HEADER,
    paddingHorizontal: 32,
    justifyContent: 'center',
    backgroundColor: color.bg,
  },
});

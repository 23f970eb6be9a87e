/*
 * Prepares sections for `SectionRows` and draws their headers and rows on request. `SectionRows`
 * is told beforehand which sections have a header, and the scrolling handle goes straight to it
 * through `ref`.
 */
import { useMemo } from 'react';
import { RefreshControl } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { keyOf } from './keyOf';
import type { ListProps } from './ListProps';
import { RowGuard } from './RowGuard';
import { SectionRows } from './SectionRows.web';

export function List<Row>({
  sections,
  id,
  row: Item,
  header: Header,
  pinned,
  refreshing = false,
  onRefresh,
  ref,
  ...list
}: ListProps<Row>) {
  const isPinned = !!pinned;
  // A pinned element gives each section a header, titled or not; otherwise it takes both a
  // `Header` and a title that isn't empty.
  const headed = useMemo(
    () =>
      sections.map(({ title, rows }) => ({
        hasHeader: isPinned || (!!Header && !!title),
        rows,
      })),
    [sections, isPinned, Header],
  );
  const rows = (
    <SectionRows
      ref={ref}
      sections={headed}
      keyOf={(row, place) => keyOf(id, row, place)}
      drawHeader={(section) => pinned ?? (Header && <Header title={sections[section].title} />)}
      drawRow={(row, place, section) => (
        <RowGuard key={keyOf(id, row, place)} item={row}>
          <Item item={row} first={place === 0} last={place === sections[section].rows.length - 1} />
        </RowGuard>
      )}
      {...list}
    />
  );
  // Without `onRefresh` there is nothing to pull for, so the rows stand alone.
  if (!onRefresh) return rows;
  return (
    <RefreshControl
      refreshing={refreshing}
      onRefresh={onRefresh}
      title={LocalizedString('正在加载中...')}
    >
      {rows}
    </RefreshControl>
  );
}

import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { useOpened } from '../../app/useModal';
import type { Growing } from '../list/MoreRows';
import { useSearch } from '../search/useSearch';
import { SheetList, type SheetListProps } from './SheetList';
import { SheetSearch } from './SheetSearch';
import { SheetSurface } from './SheetSurface';
import { SheetTitle } from './SheetTitle';

interface Props<Row> extends Partial<SheetListProps<Row>>, Growing {
  title?: string;
  subTitle?: string;
  hiddenTopRightCloseBtn?: boolean;
  /** Shows "清除选择" beside the title. The sheet stays open. */
  clearSelect?: () => void;
  /** The present choice, above the list. */
  selectedView?: ReactNode;
  dataSource?: Row[];
  /** Gives the sheet a search: the rows for a text. */
  searchRefresh?: (text: string) => Promise<Row[]>;
  searchPlacehold?: string;
  /** Its highest share of the screen. */
  modalMaxHeightScreenMultiply?: number;
  /** Under the list: as a rule a `SheetButton`. */
  children?: ReactNode;
}

/**
 * The sheet that slides up from the bottom, the frame of nearly every picker. It stands in a
 * component that `useModal` opens; what is chosen, and what a tap means, is that component's.
 */
export function CommonBottomSheet<Row>({
  title = '',
  subTitle,
  hiddenTopRightCloseBtn,
  clearSelect,
  selectedView,
  dataSource,
  renderItem,
  empty,
  searchRefresh,
  searchPlacehold = '',
  modalMaxHeightScreenMultiply,
  children,
  ...growing
}: Props<Row>) {
  const { close } = useOpened();
  const { height } = useWindowDimensions();
  const search = useSearch(searchRefresh ?? (async () => []));
  const searching = search.visible;
  const rows = searching ? search.found : dataSource;
  const list = rows && renderItem && (
    <SheetList
      rows={rows}
      renderItem={renderItem}
      empty={empty}
      {...(searching ? undefined : growing)}
    />
  );

  return (
    <SheetSurface highest={searching ? 1 : modalMaxHeightScreenMultiply}>
      {(!!title || !hiddenTopRightCloseBtn) && (
        <SheetTitle
          title={title}
          clearSelect={clearSelect}
          onClose={hiddenTopRightCloseBtn ? undefined : close}
        />
      )}
      {!!subTitle && <Text style={[text.small, styles.subTitle]}>{subTitle}</Text>}
      {!searching && selectedView}
      {searchRefresh && <SheetSearch {...search} placeholder={searchPlacehold} />}
      {searching ? <View style={[styles.found, { height: height * 0.7 }]}>{list}</View> : list}
      {children}
    </SheetSurface>
  );
}

const styles = StyleSheet.create({
  subTitle: { paddingHorizontal: space.inside, paddingBottom: 12 },
  found: { flexShrink: 1 },
});

import { type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Glide } from '../../app/Glide';
import { color, radius, space, text } from '../../app/look';
import { ModalFrame } from '../../app/ModalFrame';
import { IS_ANDROID } from '../../app/NativeUtils/system';
import { Text } from '../../app/Text';
import { useOpened } from '../../app/useModal';
import type { Growing } from '../list/MoreRows';
import { useSearch } from '../search/useSearch';
import { SheetList, type SheetListProps } from './SheetList';
import { SheetSearch } from './SheetSearch';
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
  contentViewColor?: string;
  /** Under the list: as a rule a button. */
  children?: ReactNode;
}

const OPEN = IS_ANDROID ? 100 : 150;
const CLOSE = 200;
const BACK = 10;

/**
 * The sheet that slides up from the bottom: the frame of nearly every picker. It stands in a
 * component that `useModal` opens; what is chosen there and what a tap means is that component's.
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
  modalMaxHeightScreenMultiply = 0.7,
  contentViewColor = color.card,
  children,
  ...growing
}: Props<Row>) {
  const { leaving, close, gone } = useOpened();
  const [closeIn, setCloseIn] = useState(CLOSE);
  const [height, setHeight] = useState(0);
  const screen = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const search = useSearch(searchRefresh ?? (async () => []));
  const searching = search.visible;
  const side = Math.max(0, (screen.width - WIDEST) / 2);

  return (
    <ModalFrame
      dim={0.2}
      leaving={leaving}
      onBeside={close}
      onBack={() => {
        setCloseIn(BACK);
        close();
      }}
    >
      <View style={[styles.room, { marginTop: top }]} pointerEvents="box-none">
        <Glide
          from={0}
          to={leaving ? 0 : -height}
          ms={leaving ? closeIn : OPEN}
          onEnd={() => leaving && gone()}
          onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
          style={[
            styles.sheet,
            {
              left: side,
              right: side,
              maxHeight: searching ? '100%' : screen.height * modalMaxHeightScreenMultiply,
              paddingBottom: bottom || 20,
              backgroundColor: contentViewColor,
            },
          ]}
        >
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
          {searching && renderItem ? (
            <View style={[styles.found, { height: screen.height * 0.7 }]}>
              {search.found && (
                <SheetList rows={search.found} renderItem={renderItem} empty={empty} />
              )}
            </View>
          ) : (
            dataSource &&
            renderItem && (
              <SheetList rows={dataSource} renderItem={renderItem} empty={empty} {...growing} />
            )
          )}
          {children}
          <View style={[styles.below, { backgroundColor: contentViewColor }]} />
        </Glide>
      </View>
    </ModalFrame>
  );
}

const WIDEST = 640;

const styles = StyleSheet.create({
  room: { flex: 1 },
  sheet: {
    position: 'absolute',
    top: '100%', // below the screen, from where it is lifted by its own height
    borderTopLeftRadius: radius.sheet,
    borderTopRightRadius: radius.sheet,
  },
  subTitle: { paddingHorizontal: space.inside, paddingBottom: 12 },
  found: { flexShrink: 1 },
  /** Shows while it gets lower, or follows the keyboard. */
  below: { position: 'absolute', top: '100%', left: 0, right: 0, height: 400 },
});

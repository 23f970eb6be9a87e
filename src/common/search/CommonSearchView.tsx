/*
 * Lays a search over the screen, with a header that glides in from above and the results below it.
 * What `useSearch` returns comes in as props and is passed on to the field and the results. On
 * closing, `visible` turns false, the header glides back, and only the end of that glide takes the
 * overlay down.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomButton } from '../../app/CustomButton';
import { Glide } from '../../app/Glide';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, layout, text } from '../../app/look';
import { ModalFrame } from '../../app/ModalFrame';
import { Text } from '../../app/Text';
import { SearchField } from './SearchField';
import { type ResultsProps, SearchResults } from './SearchResults';
import type { Search } from './useSearch';

/**
 * The whole result of `useSearch` belongs in here, so an owner can spread it and add only how rows
 * look and what opening them does.
 */
interface Props<Row> extends Search<Row>, ResultsProps<Row> {
  placeholder?: string;
  closeBtnText?: string;
  /** Under the field: what the search can be narrowed to. */
  additionalView?: ReactNode;
  /** In the field, before the text: what it is narrowed to. */
  searchFlagView?: ReactNode;
  /** Backspace was pressed with nothing left to delete. */
  clickAgainBackspace?: () => void;
  /** Opening a row closes the search, unless its owner decides when. */
  staysOpen?: boolean;
}

/** The search over a list screen, drawing what `useSearch` returns. */
export function CommonSearchView<Row extends object>(props: Props<Row>) {
  // Outlasts `visible`, so that there is still something to draw while the header leaves.
  const [there, setThere] = useState(false);
  // Set while rendering, which makes React render again at once with the overlay in place. The
  // check on `there` keeps this from repeating without end.
  if (props.visible && !there) setThere(true);
  return there && <Overlay {...props} onGone={() => setThere(false)} />;
}

/**
 * The glide ends after coming in as well as after leaving, so `onGone` is called only if the
 * search isn't visible by then. If it is shown again while leaving, it stays mounted.
 */
function Overlay<Row extends object>({
  visible,
  found,
  close,
  open,
  onGone,
  placeholder = '请输入搜索内容',
  closeBtnText = LocalizedString('取消'),
  staysOpen,
  ...search
}: Props<Row> & { onGone: () => void }) {
  const { top } = useSafeAreaInsets();
  // The height of the bar and the inset above it: with an inset of 47 the header starts from -91.
  const away = -(top + HEADER);

  return (
    <ModalFrame leaving={!visible} onBack={close} onBeside={close}>
      <Glide
        from={away}
        to={visible ? 0 : away}
        ms={visible ? 250 : 100}
        onEnd={() => !visible && onGone()}
        style={[styles.header, { paddingTop: top }]}
      >
        <View style={[layout.column, styles.bar]}>
          <SearchField {...search} placeholder={placeholder} autoFocus>
            {search.searchFlagView}
          </SearchField>
          <CustomButton style={styles.close} hideShadowView onPress={close}>
            <Text style={styles.closeText}>{closeBtnText}</Text>
          </CustomButton>
        </View>
        {search.additionalView}
      </Glide>
      {found && (
        <SearchResults
          {...search}
          found={found}
          open={
            open &&
            ((row: Row) => {
              // Closing empties the text and the results, but `row` is already in hand and can
              // still be opened.
              if (!staysOpen) close();
              open(row);
            })
          }
        />
      )}
    </ModalFrame>
  );
}

/**
 * Used for the bar's height as well as for the way the header glides, so the two stay in step.
 */
const HEADER = 44;

const styles = StyleSheet.create({
  header: { backgroundColor: color.bg },
  bar: { height: HEADER, paddingLeft: 12, flexDirection: 'row', alignItems: 'center' },
  close: { height: HEADER, paddingHorizontal: 16, justifyContent: 'center' },
  closeText: { ...text.row, color: color.blue },
});

/*
 * Joins a search field with a cancel button that exists only while a search is on. Focus starts
 * the search through `show`, and the button ends it through `close`; the state itself belongs to
 * the caller.
 */
import { Keyboard, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, space, text as type } from '../../app/look';
import { Text } from '../../app/Text';
import { SearchField } from '../search/SearchField';
import type { Search } from '../search/useSearch';

interface Props extends Search<unknown> {
  placeholder: string;
}

/** The search row of a sheet. Whoever enters the field searches, until "取消". */
export const SheetSearch = ({ visible, show, close, ...field }: Props) => (
  <View style={styles.row}>
    <SearchField {...field} onCard onFocus={show} />
    {visible && (
      <CustomButton
        style={styles.cancel}
        hideShadowView
        onPress={() => {
          close();
          // Also takes the focus from the field. If it kept it, another tap there would bring no
          // `onFocus`, and the search would not start again.
          Keyboard.dismiss();
        }}
      >
        <Text style={styles.cancelText}>{LocalizedString('取消')}</Text>
      </CustomButton>
    )}
  </View>
);

/**
 * The negative margin of `cancel` undoes its right padding: the text ends at the row's inner edge,
 * yet the area to press is larger.
 */
const styles = StyleSheet.create({
  row: {
    paddingHorizontal: space.inside,
    paddingBottom: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
  cancel: { height: 44, marginRight: -16, paddingHorizontal: 16, justifyContent: 'center' },
  cancelText: { ...type.row, color: color.blue },
});

/*
 * Shows the cart in a bottom sheet where counts can be changed or everything cleared. Each change
 * goes into the sheet's own items and to the page at once, so closing the sheet undoes nothing.
 * The answer true asks the page to confirm; without it the page just goes on.
 */
import Trash2 from 'lucide-react-native/icons/trash-2';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { Button } from '../../common/controls/Button';
import { Row } from '../../common/controls/Row';
import { Stepper } from '../../common/controls/Stepper';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { PriceText } from '../PriceText';
import { type SundryCartItem, type SundrySelection, selectionOf } from '../SundrySelection';
import { CartTotal } from './CartTotal';
import { withCount } from './withCount';

/** Answers that the selection is to be confirmed. */
interface Props extends Closable<true> {
  selection: SundrySelection;
  onChange: (items: SundryCartItem[]) => void;
}

/** What is in the cart. With the last of it the sheet closes. */
export function CartSheet({ selection, onChange, close }: Props) {
  // The selection was handed over when the sheet opened and doesn't follow the page, so the sheet
  // keeps its own items to show the changes.
  const [items, setItems] = useState(selection.items);
  // The page is told before the sheet closes, so an emptied cart is empty there too. Closing
  // without an answer keeps an empty cart from being confirmed by itself.
  function change(next: SundryCartItem[]) {
    setItems(next);
    onChange(next);
    if (!next.length) close();
  }
  // The count comes from the row's item, which is drawn from the sheet's present items.
  const step = (item: SundryCartItem, by: number) =>
    change(withCount(items, item, item.count + by));

  // The total is worked out again from the present items with the discount the sheet was opened
  // with. It may turn negative here: 20 yuan less a cut of 40 shows −20. The button still answers
  // true then, and it is the page that refuses. The total gets no onPress, so it doesn't offer to
  // open the sheet it stands in.
  return (
    <CommonBottomSheet
      hiddenTopRightCloseBtn
      modalMaxHeightScreenMultiply={0.6}
      selectedView={
        <CustomButton style={styles.clear} hideShadowView accessible onPress={() => change([])}>
          <Trash2 {...icon.note} color={color.ink2} />
          <Text style={text.small}>清空</Text>
        </CustomButton>
      }
      dataSource={items}
      renderItem={(item) => (
        <Row height={72}>
          <View style={styles.texts}>
            <Text style={text.name} numberOfLines={1}>
              {item.title}
              {item.attrTitles.length > 0 && (
                <Text style={text.small}>{`  ${item.attrTitles.join(',')}`}</Text>
              )}
            </Text>
            <PriceText {...item} />
          </View>
          <Stepper
            name={item.title}
            count={item.count}
            onPlus={() => step(item, 1)}
            onMinus={() => step(item, -1)}
          />
        </Row>
      )}
    >
      <View style={styles.foot}>
        <CartTotal selection={selectionOf(items, selection.discount)} />
        <View style={styles.button}>
          <Button title="确定" onPress={() => close(true)} />
        </View>
      </View>
    </CommonBottomSheet>
  );
}

const styles = StyleSheet.create({
  clear: {
    height: 44,
    paddingHorizontal: space.inside,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
  },
  texts: { flex: 1 },
  foot: {
    paddingHorizontal: space.inside,
    paddingTop: 12,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  button: { width: 120 },
});

/*
 * Lets the user fill a cart from a list or a search, set a discount and hand the result back to
 * the page before. All prices and texts come from one selection that selectionOf works out anew
 * whenever items or discount change. Rows reach the cart through a context, so those of the list
 * and of the search act on the same items. The spec and cart sheets keep items of their own while
 * open and report each change through setItems. Only confirm passes the selection on, and it
 * refuses a negative total.
 */
import { useMemo, useRef, useState } from 'react';
import { type GestureResponderEvent, type HostInstance, StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, layout } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { useStable } from '../../app/useStable';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { ListRow } from '../../common/controls/ListRow';
import { SearchBar } from '../../common/controls/SearchBar';
import { ParabolicBase } from '../../common/flight/ParabolicBase';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import { CommonKeyboardInputModal } from '../../common/sheet/CommonKeyboardInputModal';
import { AddDiscountModal } from '../../settlement/discount/AddDiscountModal';
import { isForSale, type Sundry } from '../Sundry';
import { getOrgSundries, getOrgSundriesSearch } from '../SundryApi';
import { type SundryCartItem, type SundrySelection, selectionOf } from '../SundrySelection';
import { Cart } from './Cart';
import { CartSheet } from './CartSheet';
import { CartTotal } from './CartTotal';
import { COUNT, SelectSundrySpecModal } from './SelectSundrySpecModal';
import { SundriesByCategory } from './SundriesByCategory';
import { SundryPickRow } from './SundryPickRow';
import { useBalls } from './useBalls';
import { countIn, withCount } from './withCount';

interface Props {
  /** What has been chosen so far. */
  sundry?: Partial<SundrySelection>;
  select_sundry?: (selection: SundrySelection) => void;
}

const SEARCH = '搜索杂费';
const idOf = ({ id }: Sundry) => id;

/** Chooses what a student buys beside the courses, and how many of each. */
export default function AddSundry({ sundry = {}, select_sundry }: Props) {
  const goBack = useGoBack();
  const openModal = useModal();
  // The given selection counts only at the start; a later change of the prop is not followed.
  // Totals are worked out here rather than taken from the caller.
  const [selection, setSelection] = useState(() =>
    selectionOf(sundry.items ?? [], sundry.discount),
  );
  const { items, discount, discountPrice, totalPriceYuan, discoutText } = selection;

  const list = usePagedList({
    load: (paging, loading) => getOrgSundries({ ...paging, order_by_sundry_category: 1 }, loading),
    rows: ({ sundries = [] }) => sundries,
    id: idOf,
  });
  const { groups } = list;
  // All pages of the list are joined into one group without a heading. With nothing for sale there
  // is no group at all, so that the list shows its empty text rather than an empty group.
  const forSale = useMemo(() => {
    const goods = groups.flatMap((group) => group.list).filter(isForSale);
    return goods.length ? [{ period_str: '', list: goods }] : [];
  }, [groups]);
  const { filters, can_change_discount } = list.first ?? {};
  const categories = filters?.sundry_category ?? [];
  const search = useSearch(async (kw) => (await getOrgSundriesSearch({ pn: 0, kw })).sundries, {
    keeps: isForSale,
  });

  // The balls fly to the bottom bar, also those that start in the spec sheet.
  const goal = useRef<HostInstance>(null);
  const { sky, fly } = useBalls(goal);
  /** The sheet has balls of its own. */
  const [hasSheet, setHasSheet] = useState(false);

  // The discount is taken from the latest state, so a sheet that has been open for a while can't
  // bring back an old one.
  const setItems = (next: SundryCartItem[]) =>
    setSelection((old) => selectionOf(next, old.discount));
  const step = (item: SundryCartItem, by: number) =>
    setItems(withCount(items, item, countIn(items, item.sundry_instance_id) + by));
  const cart = {
    items,
    add(item: SundryCartItem, event?: GestureResponderEvent) {
      step(item, 1);
      if (event) fly(event);
    },
    remove: (item: SundryCartItem) => step(item, -1),
    // Closing the keyboard without an answer gives undefined and changes nothing; a typed 0 still
    // counts as an answer.
    async type(item: SundryCartItem) {
      const count = countIn(items, item.sundry_instance_id);
      const typed = await openModal(CommonKeyboardInputModal, { count, placeholder: COUNT });
      if (typed !== undefined) setItems(withCount(items, item, typed));
    },
    // The page's own ball layer is taken away while the sheet is open and returns once the sheet
    // has closed, so the two are not there together.
    async chooseSpec(chosen: Sundry) {
      setHasSheet(true);
      const given = { sundry: chosen, selectSundries: items, onChange: setItems, goal };
      await openModal(SelectSundrySpecModal, given);
      setHasSheet(false);
    },
  };

  async function changeDiscount() {
    if (!items.length) return;
    // A cut can exceed the total once goods are removed, as 40 yuan off 20. It is dropped before
    // the sheet opens and stays dropped if the user then cancels.
    const isTooMuch = discountPrice < 0;
    if (isTooMuch) setSelection(selectionOf(items));
    const chosen = await openModal(AddDiscountModal, {
      price: Math.round(totalPriceYuan * 100),
      discount: isTooMuch ? undefined : discount,
    });
    if (chosen) setSelection(selectionOf(items, chosen.type ? chosen : undefined));
  }
  // The cart sheet may change items after look has started, so this must see the latest selection
  // and not the one from that time. A total of exactly 0 passes.
  const confirm = useStable(() => {
    if (discountPrice < 0) return toast('优惠金额不可大于总金额');
    select_sundry?.(selection);
    goBack();
  });
  // The sheet answers true only for its confirm button; closed in another way, it leaves the user
  // on this page with the changed cart.
  const look = async () => {
    if (await openModal(CartSheet, { selection, onChange: setItems })) confirm();
  };

  // The view with the bar needs a category and goods, otherwise the paged list also stands in for
  // the empty case. The views with refs are not collapsable, since Android could otherwise drop
  // them and leave nothing to measure.
  return (
    <Page>
      <Cart value={cart}>
        <View ref={sky} style={styles.page} collapsable={false}>
          <SearchBar title={SEARCH} onSearch={search.show} />
          {categories.length && forSale.length ? (
            <SundriesByCategory sundries={forSale[0].list} categories={categories} />
          ) : (
            <PagedList
              {...list}
              groups={forSale}
              row={SundryPickRow}
              open={undefined}
              empty="暂无数据"
            />
          )}
          <View ref={goal} collapsable={false}>
            {can_change_discount && (
              <View style={styles.discount}>
                <View style={layout.column}>
                  <ListRow
                    title="优惠"
                    value={LocalizedString(discoutText)}
                    onPress={changeDiscount}
                  />
                </View>
              </View>
            )}
            <BottomBar>
              {items.length > 0 && <CartTotal selection={selection} onPress={look} />}
              <Button title="确定" onPress={confirm} />
            </BottomBar>
          </View>
          {!hasSheet && <ParabolicBase />}
        </View>
        <CommonSearchView {...search} placeholder={SEARCH} row={SundryPickRow} id={idOf} />
      </Cart>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  discount: { backgroundColor: color.card },
});

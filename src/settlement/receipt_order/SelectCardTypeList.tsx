/*
 * Lets the user pick a card type and then its price, and passes the result on to the page where
 * the purchase is edited. Types come from the paged list or from a search; both leave out those
 * already on the form and both end in `choose`, differing only in the achievement type they give
 * it.
 */
import { useNavigation } from '@react-navigation/native';
import { useMemo } from 'react';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import type { CardType } from '../../cards/CardType';
import { requestOrgCardTypes } from '../../cards/CardTypeApi';
import { CardTypeCell } from '../../cards/SelectStudentCardListCell/CardTypeCell';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import { StudentCardsToBuyFor } from '../../orders/card_list/StudentCardsToBuyFor';
import { isUpgrade, SelCardTypesSpecs } from '../../orders/SelCardTypesSpecs';

/**
 * One shared array: a new [] as the default would differ on each render and make the memo below
 * compute again every time.
 */
const NONE: never[] = [];

interface Props {
  /** On the form already. */
  selected_card_type_ids?: number[];
}

/** Picks what a request for payment asks money for, at which of its prices. */
export default function SelectCardTypeList({ selected_card_type_ids: taken = NONE }: Props) {
  const navigation = useNavigation();
  const openModal = useModal();
  const list = usePagedList({
    load: requestOrgCardTypes,
    rows: ({ card_types = [] }) => card_types,
    id: ({ id }) => id,
    open: (one) => choose(one, ''),
    size: 40,
  });
  const { groups } = list;
  /** Hidden only here: without them a full page would look like the last one. */
  const offered = useMemo(() => {
    // The loaded groups become one. If every type in them is taken, no group is left rather than
    // an empty one, and the search isn't offered.
    const shown = groups.flatMap((group) => group.list).filter(({ id }) => !taken.includes(id));
    return shown.length ? [{ period_str: '', list: shown }] : [];
  }, [groups, taken]);
  const search = useSearch(async (kw) => (await requestOrgCardTypes({ kw })).card_types ?? [], {
    // The same rule as for the list, since the search fetches its own types.
    keeps: ({ id }) => !taken.includes(id),
  });

  async function choose({ id, name, category }: CardType, origin_achievement_type: '' | 'reg') {
    const card_type = { id, name, category };
    const data = await openModal(SelCardTypesSpecs, { card_type, origin_achievement_type });
    // Without a choice, or with an upgrade, the user stays on this page.
    if (!data || isUpgrade(data)) return;
    jumpPage(navigation, 'buy_student_card_info', { is_receipt_order: true, data });
  }

  return (
    <Page>
      <PagedList
        {...list}
        groups={offered}
        row={CardTypeCell}
        empty="机构可在“课卡类型”中设置新的课卡类"
        top={
          list.first && (
            <StudentCardsToBuyFor
              cards={NONE}
              typesTitle="购买新卡"
              onSearch={offered.length ? search.show : undefined}
            />
          )
        }
      />
      <CommonSearchView
        {...search}
        placeholder="搜索课卡"
        row={CardTypeCell}
        id={({ id }) => id}
        open={(one) => {
          // Closed before the prices open, so that they appear over the list.
          search.close();
          choose(one, 'reg');
        }}
      />
    </Page>
  );
}

/*
 * Lists card types and opens the one that is pressed, either its detail page or, when goods are
 * being made, the goods editor. The chosen tab is the list's query: it decides which request
 * `load` makes, how rows are refreshed and whether a new type can be created. Other pages report
 * their changes through an event, which is answered by changing one row or reloading the list. In
 * goods mode the page closes itself once it is shown again after a sale was saved.
 */
import { useNavigation } from '@react-navigation/native';
import Plus from 'lucide-react-native/icons/plus';
import { useRef } from 'react';
import type { Group, ReadOnly } from '../../app/api';
import { useEvent } from '../../app/events';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import type { CardCategory } from '../../common/CardCategory';
import { chooseAction } from '../../common/choose';
import { FloatingButton } from '../../common/controls/FloatingButton';
import { Tabs } from '../../common/controls/Tabs';
import { PagedList } from '../../common/list/PagedList';
import { useMonthList } from '../../common/list/usePagedList';
import { useShownAgain } from '../../common/load/useShownAgain';
import type { CardType } from '../CardType';
import {
  type NewCardTypes,
  requestCardTypeDetail,
  requestChildOrgsCardTypes,
  requestChildOrgsCardTypesInfoForList,
  requestOrgCardTypes,
} from '../CardTypeApi';
import { CardTypeCell } from '../SelectStudentCardListCell/CardTypeCell';

interface Props {
  /** A headquarters or a region: what its campuses sell is shown, too. */
  is_not_normal_org?: boolean;
  /** One is picked that parents can buy. */
  is_add_card_type_goods?: boolean;
  /**
   * Not used here, only handed on to the goods editor.
   */
  support_profit_sharing?: boolean;
  /** It is on sale. */
  didUpdateGoods?: () => void;
}

/**
 * This is the query of the list. The empty one is the school's own card types, and the checks
 * below rely on it being falsy.
 */
type Whose = '' | 'child_org';
/**
 * Both requests are brought into this shape: the groups go into `periods`, and the rest of the
 * reply is kept because `create` and `canCreate` read it from `list.first`.
 */
interface Reply extends NewCardTypes, ReadOnly {
  periods: Group<CardType>[];
}

const TABS: { id: Whose; name: string }[] = [
  { id: '', name: '当前机构' },
  { id: 'child_org', name: '下级机构' },
];
const KINDS: Record<CardCategory, string> = {
  class_hour: '按课时收费',
  duration: '按时段收费',
  fee: '开设储值卡',
};

/** The card types that a school sells. */
export default function CardTypeManager(props: Props) {
  const { is_not_normal_org, is_add_card_type_goods: forGoods, support_profit_sharing } = props;
  const navigation = useNavigation();
  const goBack = useGoBack();
  // Set by the goods editor's callback while this page is behind it, and read when the page is
  // shown again. A ref is enough, as nothing drawn depends on it.
  const isOnSale = useRef(false);

  // The groups need not be months: `period_str` is the heading, which here is a campus name or
  // empty.
  const list = useMonthList<CardType, Reply, Whose>({
    query: '',
    load: async (paging, loading, whose) => {
      if (whose) {
        // Inside this branch `list` means the campuses of the reply and hides the outer `list`.
        // Each campus becomes a group headed by its name.
        const { list = [], ...reply } = await requestChildOrgsCardTypes(paging, loading);
        const periods = list.map(({ org_name = '', card_types = [] }) => ({
          period_str: org_name,
          list: card_types,
        }));
        return { ...reply, periods };
      }
      // The school's own types form a single group with an empty heading.
      const { card_types = [], ...reply } = await requestOrgCardTypes(paging, loading);
      return { ...reply, periods: [{ period_str: '', list: card_types }] };
    },
    id: ({ id }) => id,
    open: (card_type) => {
      if (!forGoods)
        return jumpPage(navigation, 'card_type_detail', { card_type_id: card_type.id });
      jumpPage(navigation, 'card_type_add_edit_goods_list', {
        goods: { card_type },
        support_profit_sharing,
        // Runs before the editor is left, so the flag is already set when this page shows again
        // and can close.
        didUpdateGoods: () => {
          isOnSale.current = true;
          props.didUpdateGoods?.();
        },
      });
    },
  });
  useShownAgain(() => {
    if (isOnSale.current) goBack();
  });

  // Without an id no single row can be singled out, as after creating a type, so the list is
  // reloaded. A deleted type is taken out without a request. Otherwise just that row is fetched
  // anew.
  useEvent('card_type_marnager_refresh_info_for_list', async ({ card_type_id, deleted }) => {
    if (!card_type_id) return list.reload(undefined, false);
    if (deleted) return list.change(card_type_id, () => undefined);
    // A row must come from the request that fits the tab it is in. A reply without a card type
    // leaves the old row as it is.
    const fetchRow = list.query ? requestChildOrgsCardTypesInfoForList : requestCardTypeDetail;
    const { card_type } = await fetchRow({ card_type_id });
    if (card_type) list.change(card_type_id, () => card_type);
  });

  // Offers the categories that the first reply supports: none gives a toast, a single one opens
  // its form straight away, and several are put up for choice.
  function create() {
    const { support_card_categories = [], can_add_fee_card } = list.first ?? {};
    const open = (card_type_category: CardCategory) => {
      // A stored-value card is still offered when no more can be added; choosing it then explains
      // why instead of opening the form.
      if (card_type_category === 'fee' && !can_add_fee_card) return toast('已存在储值卡');
      jumpPage(navigation, 'create_edit_card_type', { card_type_category });
    };
    // Drops categories without a label in `KINDS`, as the label is what the choice is keyed by.
    const offered = support_card_categories.filter((category) => KINDS[category]);
    if (!offered.length) return toast('暂不支持创建卡');
    if (offered.length === 1) return open(offered[0]);
    chooseAction(
      Object.fromEntries(offered.map((category) => [KINDS[category], () => open(category)])),
    );
  }

  // Stays false until the first reply is there, since that tells whether the user may only read.
  // Campuses' types and goods mode offer no creation either.
  const canCreate = !!list.first && !list.first.read_only && !list.query && !forGoods;
  return (
    <Page title={forGoods ? '选择对外出售课卡类型' : undefined}>
      {is_not_normal_org && (
        <Tabs
          tabs={TABS}
          chosen={list.query}
          onChange={(whose) => whose !== list.query && list.reload(whose)}
        />
      )}
      <PagedList
        {...list}
        row={CardTypeCell}
        apart
        floating={canCreate}
        empty="你还没有录入新的课卡"
      />
      {canCreate && <FloatingButton icon={Plus} title="设立新课卡类型" onPress={create} />}
    </Page>
  );
}

/*
 * Keeps the settings of goods that go beyond their prices and describes each as a row with a name,
 * a value and a way to open its page. Fields, sharing and class choice are state of this hook,
 * while group buying belongs to the caller and comes in as selling and goes out through sell. Each
 * page reports back through didChangeFinish, which updates the rows. When the form is submitted,
 * sent turns the hook's own three into request parameters.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { getServerSubmitFieldArrayByShowFieldArray } from '../../common/CommonUtils/customFields';
import type { CardTypeGoods, GroupBuySetting, ProfitSharing, SelfChoice } from './CardTypeGoods';

interface Given {
  goods: Partial<CardTypeGoods> & Pick<CardTypeGoods, 'card_type'>;
  /** The prices, and what a group pays of them. */
  selling: GroupBuySetting;
  sell: (setting: GroupBuySetting) => void;
  support_profit_sharing?: boolean;
}

/** One of the settings. Without a value it is off. */
export interface GoodsSetting {
  name: string;
  value: string;
  open: () => void;
}

const NOT_BOTH = '拼团和分销无法同时打开';

/** How goods are sold beyond their prices: each setting has a page of its own. */
export function useGoodsSettings({ goods, selling, sell, support_profit_sharing }: Given) {
  const navigation = useNavigation();
  const [fields, setFields] = useState(goods.fields ?? []);
  // Starts as the whole goods, of which only the two sharing fields are read. Later the page's
  // answer replaces it, and an empty object there means off.
  const [sharing, share] = useState<ProfitSharing>(goods);
  const [choice, setChoice] = useState<SelfChoice>(goods.self_choice_class ?? {});
  const { group_buy, group_buy_user_count = 0, specs } = selling;
  const { profit_sharing, profit_sharing_ratio = 0 } = sharing;
  const hasChoice = Object.keys(choice).length > 0;

  function openGroupBuy() {
    // Group buying and sharing exclude each other: each opener refuses while the other is on, so
    // one must be switched off first.
    if (profit_sharing) return toast(NOT_BOTH);
    if (!specs.length) return toast('请先添加收费标准');
    jumpPage(navigation, 'card_type_goods_group_buy', { ...selling, didChangeFinish: sell });
  }
  function openSharing() {
    // Support is needed only to switch sharing on. Where it is on already, the page opens
    // regardless, so that it can be switched off.
    if (!support_profit_sharing && !profit_sharing) {
      return toast('当前商户不支持分销，请联系客服开通分销');
    }
    if (group_buy) return toast(NOT_BOTH);
    jumpPage(navigation, 'card_type_goods_profit_sharing', {
      profit_sharing,
      profit_sharing_ratio,
      didChangeFinish: share,
    });
  }

  // An empty value marks a setting as off. Fields without a title are skipped in the first one,
  // since flatMap drops the empty array.
  const settings: GoodsSetting[] = [
    {
      name: '收集的信息',
      value: fields.flatMap(({ title }) => title || []).join('、'),
      open: () =>
        jumpPage(navigation, 'card_type_goods_collect_info', {
          variable_fields: fields,
          didChangeFinish: setFields,
        }),
    },
    {
      name: '团购',
      value: group_buy ? `${group_buy_user_count}人成团` : '',
      open: openGroupBuy,
    },
    {
      name: '分销',
      value: profit_sharing ? `${profit_sharing_ratio}%比例` : '',
      open: openSharing,
    },
    {
      name: '家长自主选班',
      value: hasChoice ? `可选${choice.classes?.length ?? 0}个班级` : '',
      open: () =>
        jumpPage(navigation, 'card_type_goods_select_class', {
          self_choice_class: choice,
          card_type_id: goods.card_type.id,
          // The page leaves the key out when the choice is off; the default turns that into an
          // empty object, which hasChoice reads as off.
          didChangeFinish: ({ self_choice_class = {} }) => setChoice(self_choice_class),
        }),
    },
  ];

  const chosen = { fields, profit_sharing, profit_sharing_ratio, self_choice_class: choice };
  // A function, so that the fields are checked when the caller asks to send and not at each
  // render.
  return { settings, sent: () => sentSettings(chosen) };
}

/** What is on, as it is sent. Nothing, and a word to the user, where a field has no title. */
export function sentSettings({
  fields,
  profit_sharing,
  profit_sharing_ratio,
  self_choice_class: choice = {},
}: Partial<CardTypeGoods>) {
  const asked = getServerSubmitFieldArrayByShowFieldArray(fields);
  // Classes with ids 7 and 9 and a limit of 1 are sent as self_choice_class true, ids [7, 9] and
  // limit 1. An empty choice adds none of the three keys.
  const { classes = [], limit_class_count = 0 } = choice;
  return (
    asked && {
      ...(profit_sharing && { profit_sharing, profit_sharing_ratio }),
      ...(Object.keys(choice).length > 0 && {
        self_choice_class: true as const,
        self_choice_class_ids: classes.map(({ id }) => id),
        limit_class_count,
      }),
      ...(asked.length > 0 && { fields: asked }),
    }
  );
}

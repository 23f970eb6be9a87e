/*
 * Lists the goods and runs the actions the server allows on each. A tap on a row opens a sheet of
 * those actions, and the chosen one goes to act, which calls the server and then changes the list
 * or leaves for another page. The first page of the list also tells whether goods can be added and
 * whether profit sharing is supported, which is passed on to the pages opened from here.
 */
import { useNavigation } from '@react-navigation/native';
import { toast } from '../../app/NativeUtils/feedback';
import { pushNative } from '../../app/NativeUtils/windows';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useAppWindow } from '../../app/WindowParams';
import { chooseAction } from '../../common/choose';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import type { CardTypeGoods, GoodsAction } from './CardTypeGoods';
import {
  getOrgCardTypeGoodsList,
  requestCardTypeGoodsDelete,
  requestCardTypeGoodsDetail,
  requestCardTypeGoodsPreview,
  requestCardTypeUpdateGoodsSaleable,
} from './CardTypeGoodsApi';
import { CardTypeGoodsCell } from './CardTypeGoodsCell';

const ACTIONS: [GoodsAction, string][] = [
  ['edit', '编辑'],
  ['view', '预览'],
  ['discontinue', '下架'],
  ['launch', '上架'],
  ['delete', '删除'],
];

/** The cards that parents buy in the mini program. */
export default function CardTypeGoodsList() {
  const navigation = useNavigation();
  const { vcIdentifier } = useAppWindow();

  const list = usePagedList({
    load: getOrgCardTypeGoodsList,
    rows: ({ goods = [] }) => goods,
    id: ({ id }) => id,
    open: ({ id: goods_id, menu = [] }: CardTypeGoods) => {
      // ACTIONS sets the order and the menu only filters it: a menu of delete and edit still shows
      // 编辑 before 删除.
      const offered = ACTIONS.filter(([action]) => menu.includes(action));
      if (!offered.length) return toast('无操作权限');
      chooseAction(
        Object.fromEntries(offered.map(([action, title]) => [title, () => act(action, goods_id)])),
        { title: '操作' },
      );
    },
  });
  // Both are undefined while there is no first page, so the bar below also tests list.first
  // itself, or it would show before read_only is known.
  const { support_profit_sharing, read_only } = list.first ?? {};

  /** As the server has it now, in the list, too. */
  async function latest(goods_id: number) {
    // Without goods in the reply the row isn't touched, and the caller gets undefined, at which
    // edit stops.
    const { goods } = await requestCardTypeGoodsDetail({ goods_id });
    if (goods) list.change(goods_id, () => goods);
    return goods;
  }
  const act = useOneAtATime(async (action: GoodsAction, goods_id: number) => {
    switch (action) {
      case 'edit': {
        // The form starts from a fresh copy, not from the row, which may have been loaded a while
        // ago.
        const goods = await latest(goods_id);
        if (!goods) return;
        jumpPage(navigation, 'card_type_add_edit_goods_list', { goods, support_profit_sharing });
        return;
      }
      case 'view': {
        const preview = await requestCardTypeGoodsPreview({ goods_id });
        const { uri, mini_program_user_name } = preview;
        if (!uri || !mini_program_user_name) return;
        pushNative(vcIdentifier, {
          nativeName: 'launch_mini_program',
          mini_program_path: uri,
          mini_program_user_name,
        });
        return;
      }
      case 'delete':
        // The row goes only after the request has succeeded; if it throws, the two lines below
        // don't run.
        await requestCardTypeGoodsDelete({ goods_id });
        list.change(goods_id, () => undefined);
        list.reload(undefined, false); // what the next page holds has moved up
        return;
      // Takes both launch, which sends true, and discontinue, which sends false. An action added
      // to ACTIONS without a case of its own would end up here and send false.
      default:
        await requestCardTypeUpdateGoodsSaleable({ goods_id, saleable: action === 'launch' });
        // Reads the goods back, so that the row shows the server's state and the next tap uses its
        // current menu.
        await latest(goods_id);
    }
  });

  return (
    <Page>
      <PagedList {...list} apart row={CardTypeGoodsCell} empty="暂无数据" />
      {list.first && !read_only && (
        <BottomBar>
          <Button
            title="新增线上售卖"
            onPress={() =>
              jumpPage(navigation, 'card_type', {
                is_add_card_type_goods: true,
                support_profit_sharing,
              })
            }
          />
        </BottomBar>
      )}
    </Page>
  );
}

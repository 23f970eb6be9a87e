/*
 * Loads one item of the mall by its id, shows its facts and pictures, and offers a menu of
 * operations. The server's `menu` decides which operations appear; `operations` gives each key its
 * title and what it runs. Putting goods on or off the shelf reloads the page, deleting leaves it,
 * editing hands the goods to the form page, and a preview opens a mini program through the native
 * side.
 */
import { useNavigation } from '@react-navigation/native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { Image, StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { IconButton } from '../../app/IconButton';
import { radius } from '../../app/look';
import { pushNative } from '../../app/NativeUtils/windows';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useAppWindow } from '../../app/WindowParams';
import { ask } from '../../common/ask';
import { AttachmentsView } from '../../common/attachments/AttachmentsView';
import { preAttachment } from '../../common/attachments/preAttachment';
import { chooseAction } from '../../common/choose';
import { Card } from '../../common/controls/Card';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import {
  changeRewardPointsMallGoodsStatus,
  deleteRewardPointsMallGoods,
  type GoodsOperation,
  getRewardPointsMallGoodsDetail,
  getRewardPointsMallGoodsPreviewUri,
} from '../PointsMallApi';

/** Something in the points mall, and what the server lets one do with it. */
export default function RewardPointGoodsDetail(id: { reward_point_goods_id: number }) {
  const { reward_point_goods_id } = id;
  const navigation = useNavigation();
  const { vcIdentifier } = useAppWindow();
  const goBack = useGoBack();
  const load = useLoad(
    (loading) => getRewardPointsMallGoodsDetail({ reward_point_goods_id }, loading),
    { of: 'goods.reward_point_goods_id' },
  );
  // Before the data is there the menu is empty, so the header has no button yet.
  const { menu = [] } = load.data ?? {};

  // Waits for load.latest() instead of taking load.data, because the form receives the whole goods
  // object and starts from it. If that yields no goods, the page stays where it is.
  async function edit() {
    const { goods } = (await load.latest()) ?? {};
    if (!goods) return;
    jumpPage(navigation, 'add_or_edit_reward_point_goods', { goods });
  }
  // Serves both directions: true puts the goods on the shelf, false takes them off. Status and
  // menu both come from load.data, so the reload renews them together.
  const shelve = useSubmit(async (status: boolean) => {
    await changeRewardPointsMallGoodsStatus({ reward_point_goods_id, status });
    load.reload(undefined, false);
  });
  // A "no" ends this before any request is sent. Going back comes last, so a deletion that throws
  // leaves the page open.
  const remove = useSubmit(async () => {
    if (!(await ask('确定删除当前商品?'))) return;
    await deleteRewardPointsMallGoods({ reward_point_goods_id });
    goBack();
  });
  // The server names both the mini program and the path in it; the page only passes them on to the
  // native window.
  const preview = useOneAtATime(async () => {
    const { mini_program_user_name, uri } = await getRewardPointsMallGoodsPreviewUri({
      goods_id: reward_point_goods_id,
    });
    // Both parts are needed to launch, so nothing opens if either is empty.
    if (!mini_program_user_name || !uri) return;
    pushNative(vcIdentifier, {
      nativeName: 'launch_mini_program',
      mini_program_user_name,
      mini_program_path: uri,
    });
  });
  // The Record type makes the compiler ask for an entry for every GoodsOperation. Each entry is a
  // pair of title and function, which Object.fromEntries below turns into the choices: a menu of
  // ['edit', 'closed'] becomes { 编辑: edit, 下架: () => shelve(false) }. The titles serve as keys
  // there, so they must differ from one another.
  const operations: Record<GoodsOperation, [title: string, run: () => unknown]> = {
    edit: ['编辑', edit],
    active: ['上架', () => shelve(true)],
    closed: ['下架', () => shelve(false)],
    delete: ['删除', remove],
    preview: ['预览', preview],
  };
  /** A newer server may name others. */
  const known = menu.filter((key) => Object.hasOwn(operations, key));

  return (
    <Page
      right={
        known.length > 0 && (
          <IconButton
            icon={Ellipsis}
            label="更多"
            onPress={() => chooseAction(Object.fromEntries(known.map((key) => operations[key])))}
          />
        )
      }
    >
      <Loaded {...load}>
        {({ goods }) => {
          // The pictures may be missing, so both lists fall back to empty ones. Name, status and
          // description are left out when empty, but the price row is always drawn: `??` keeps a
          // price of 0 visible, where `||` would blank it.
          const { main_image = [], name, status, description, detail_images = [] } = goods;
          // Just the first main picture is shown; with none, url is undefined and its row is left
          // out.
          const url = main_image[0]?.url;
          // The detail pictures belong to the description. Their card carries the title 商品介绍 only
          // if there is no description, as otherwise the row above already has it.
          return (
            <Scroll refreshing={load.refreshing} pull={load.pull}>
              <Rows>
                {!!url && (
                  <PickedRow label="商品主图">
                    <CustomButton
                      accessibilityLabel="查看商品主图"
                      onPress={() => preAttachment(vcIdentifier, 'image', [{ type: 'image', url }])}
                    >
                      <Image source={{ uri: url }} style={styles.picture} />
                    </CustomButton>
                  </PickedRow>
                )}
                {!!name && <ListRow title="商品名称" value={name} lines={0} />}
                <ListRow title="消耗积分" value={`${goods.redeem_expend ?? ''}`} />
                {!!status && (
                  <ListRow title="当前状态" value={status === 'active' ? '上架中' : '已下架'} />
                )}
                {!!description && <ListRow title="商品介绍" value={description} lines={0} />}
              </Rows>
              {detail_images.length > 0 && (
                <Card title={description ? undefined : '商品介绍'}>
                  <AttachmentsView
                    attachments={detail_images}
                    playAudioKey={`momentId:${reward_point_goods_id}`}
                  />
                </Card>
              )}
            </Scroll>
          );
        }}
      </Loaded>
    </Page>
  );
}

const styles = StyleSheet.create({
  picture: { width: 125, height: 78, marginVertical: 12, borderRadius: radius.picture },
});

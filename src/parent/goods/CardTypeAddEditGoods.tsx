/*
 * Edits one offer of a card type and saves it, whether new or existing. Prices and group buying
 * live together in `selling`, which `useGoodsSettings` can change too, while the picture, name and
 * note have state of their own. On submit the fields are checked in turn, then `about.save`
 * supplies the note, `sent` the further settings and `fieldsOf` the rest. New goods go out as they
 * are; for existing ones the server's present state is fetched first and combined with the form.
 * The caller is told and the page left only after a save.
 */
import { useNavigation } from '@react-navigation/native';
import { pick } from 'es-toolkit';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { layout, space } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { requestCardTypeSpecs } from '../../cards/CardTypeApi';
import { CardTypeDetailSpecView } from '../../cards/card_types/CardTypeDetailSpecView';
import { CardTypeCell } from '../../cards/SelectStudentCardListCell/CardTypeCell';
import { type AttachmentItem, storageKey } from '../../common/attachments/AttachmentItem';
import { changePicture } from '../../common/attachments/changePicture';
import { getSpecDesc } from '../../common/CommonUtils/getSpecDesc';
import { ActionChip } from '../../common/controls/ActionChip';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { FilterChip } from '../../common/controls/FilterChip';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { FormNote } from '../../common/form/FormNote';
import { keepTheirs } from '../../common/form/keepTheirs';
import { PickedRow } from '../../common/form/PickedRow';
import { PicturedNote } from '../../common/form/PicturedNote';
import { PictureRow } from '../../common/form/PictureRow';
import { Scroll } from '../../common/form/Scroll';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { noteOf, usePicturedNote } from '../../common/form/usePicturedNote';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import type { CardTypeGoods, GoodsSpec, GroupBuySetting } from './CardTypeGoods';
import { requestCardTypeGoodsDetail, updateCardTypeGoodsDetail } from './CardTypeGoodsApi';
import { CardTypeGoodsSelectSpecModal } from './CardTypeGoodsSelectSpecModal';
import { sentSettings, useGoodsSettings } from './useGoodsSettings';

interface Props {
  /** New goods have no more than their card type yet; others are as the server has them now. */
  goods: Partial<CardTypeGoods> & Pick<CardTypeGoods, 'card_type'>;
  /**
   * Reaches `useGoodsSettings` through the rest props, `merchant`.
   */
  support_profit_sharing?: boolean;
  /** It has been saved. */
  didUpdateGoods?: () => void;
}

/**
 * These are copied into the state together, and sent only while `group_buy` is on.
 */
const GROUP = ['group_buy', 'group_buy_user_count', 'group_buy_duration'] as const;
/** A group has prices of its own. */
const SELLING = [...GROUP, 'specs'] as const;

/**
 * Brings goods into the shape the server takes. An edit runs it on the form, on the goods as
 * opened and on the goods as they are now, so that `keepTheirs` gets three values of one shape.
 * Just the first picture is kept, and `desc` is dropped from each price, as it serves the screen.
 * The group fields are left out when group buying is off, since for the server what is left out is
 * off.
 */
const fieldsOf = ({ name = '', head_attachment = [], specs = [], ...goods }: Props['goods']) => ({
  type: 'card_type' as const,
  card_type_id: goods.card_type.id,
  head_attachment: head_attachment.slice(0, 1).map((one) => ({ image: storageKey(one) })),
  name,
  ...(goods.group_buy && pick(goods, GROUP)),
  specs: specs.map(({ desc: _, ...spec }) => spec),
  ...noteOf(goods),
  ...sentSettings(goods),
});

/** Offers a card to parents in the mini program, or changes the offer. */
export default function CardTypeAddEditGoods({ goods, didUpdateGoods, ...merchant }: Props) {
  const { id: goods_id, card_type } = goods;
  const { id: card_type_id, category } = card_type;
  const navigation = useNavigation();
  const openModal = useModal();
  const goBack = useGoBack();
  const [picture, setPicture] = useState(goods.head_attachment?.[0]);
  const [name, setName] = useState(goods.name ?? '');
  // Each price gets its `desc` at once, because the page tells prices apart by it: `remove`
  // matches on it, and both ways of adding one are given the list of them.
  const [selling, sell] = useState<GroupBuySetting>(() => ({
    ...pick(goods, GROUP),
    specs: (goods.specs ?? []).map((spec) => ({ ...spec, desc: getSpecDesc(spec, category) })),
  }));
  const about = usePicturedNote(goods);
  const { settings, sent } = useGoodsSettings({ goods, selling, sell, ...merchant });
  const { specs, group_buy } = selling;
  const descs = specs.map(({ desc = '' }) => desc);

  const changeMain = () =>
    changePicture('选择商品图片', async ({ key, url }) => {
      // Shaped like an attachment from the server, so the picture row and `fieldsOf` treat an old
      // and a fresh picture alike.
      const fresh: AttachmentItem = { type: 'image', file_key: key, url };
      setPicture(fresh);
    });
  // Appends to the latest list rather than the one on screen when this was made. That matters
  // because `writeSpec` hands `add` to another page, which calls it later.
  const add = (spec: GoodsSpec) => sell((old) => ({ ...old, specs: [...old.specs, spec] }));
  // Matches on `desc` because `id` is optional. This relies on no two prices reading alike;
  // otherwise one press would remove both.
  const remove = ({ desc }: GoodsSpec) =>
    sell((old) => ({ ...old, specs: old.specs.filter((one) => one.desc !== desc) }));
  const importSpec = useOneAtATime(async () => {
    const { list = [] } = await requestCardTypeSpecs({ card_type_id });
    if (!list.length) return toast('该课卡暂无收费标准');
    const chosen = await openModal(CardTypeGoodsSelectSpecModal, { specs: list, descs });
    if (!chosen) return;
    // `name` and `visible` are stripped here, so they reach neither the list of prices nor the
    // server.
    const { name: _, visible, ...spec } = chosen;
    add(spec);
  });
  const writeSpec = () =>
    jumpPage(navigation, 'card_type_add_edit_spec', {
      descs,
      category,
      is_add_card_type_goods: true,
      didEditFinish: add,
    });

  const sendOnce = useSendOnce(goods_id ? undefined : { done: '商品可能已上架', seen: '选课列表' });
  const submit = useSubmit(async () => {
    if (!picture) return toast('请上传商品图片');
    if (!name.trim()) return toast('请输入商品标题');
    if (!specs.length) return toast('请添加收费标准');
    // Compared with undefined, so a group price of 0 counts as set.
    if (group_buy && specs.some((spec) => spec.group_buy_price === undefined)) {
      return toast('请设置拼团价');
    }
    const isSaved = await about.save(async (told) => {
      // A note of blanks alone counts as empty, but attachments are enough without any text.
      if (!told.note?.trim() && !told.attachments) {
        toast('商品描述文案，视频/图片至少填一项');
        return false;
      }
      const more = sent();
      // With nothing to send from the settings, the save ends here and the form stays as it is.
      if (!more) return false;
      const written = { card_type, head_attachment: [picture], name, ...selling };
      // The order matters: `told` and `more` come last, so they win over whatever `fieldsOf` works
      // out from `written`, which has no note or class choice of its own.
      const form = { ...fieldsOf(written), ...told, ...more };
      return sendOnce(form, async () => {
        if (!goods_id) return updateCardTypeGoodsDetail(form);
        // Asked again just before saving, since the goods may have changed after this page was
        // opened. If the reply has no goods, the opened ones stand in.
        const { goods: now = goods } = await requestCardTypeGoodsDetail({ goods_id });
        // The arguments are the user's form, what they started from and what the server has now.
        // `SELLING` names the fields that hang together: the group settings and the prices.
        const whole = keepTheirs(form, fieldsOf(goods), fieldsOf(now), SELLING);
        // `fieldsOf` carries no `goods_id`, so it is added after the merge; without it the server
        // would take an edit for new goods.
        return updateCardTypeGoodsDetail({ ...whole, goods_id });
      });
    });
    // Nothing saved means the page stays open with everything that was entered.
    if (!isSaved) return;
    didUpdateGoods?.();
    goBack();
  });

  return (
    <Page dropsTyped title={goods_id ? '编辑对外售卖' : '新增对外售卖'}>
      <Scroll>
        <FormNote>售卖课卡类型</FormNote>
        <Card>
          <CardTypeCell item={{ ...card_type, specs_name: '' }} />
        </Card>
        <Rows>
          <PictureRow label="商品图片" url={picture?.url} onPress={changeMain} />
          <FieldRow label="商品名称" placeholder="请输入商品名称" value={name} onChange={setName} />
        </Rows>
        <View style={styles.prices}>
          <FormNote>收费标准</FormNote>
          <ActionChip title="从预设的导入" onPress={importSpec} />
        </View>
        <CardTypeDetailSpecView
          specs={specs}
          menu={['delete']}
          onDeleteSpec={remove}
          onAddSpec={writeSpec}
        />
        <PicturedNote
          {...about.input}
          placeholder="卡描述"
          supportSelectTypes={['image', 'video']}
        />
        <Rows>
          {settings.map(
            ({ name, value, open }) =>
              !!value && <PickedRow key={name} label={name} value={value} onPress={open} />,
          )}
        </Rows>
      </Scroll>
      <View style={[layout.column, styles.settings]}>
        {settings.map(({ name, value, open }) => (
          <FilterChip key={name} name={name} on={!!value} onPress={open} />
        ))}
      </View>
      <BottomBar>
        <Button title="确定" onPress={submit} />
      </BottomBar>
    </Page>
  );
}

const styles = StyleSheet.create({
  prices: {
    paddingRight: space.text,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  settings: {
    paddingHorizontal: space.card,
    paddingVertical: 8,
    gap: 8,
    flexDirection: 'row',
    flexWrap: 'wrap',
  },
});

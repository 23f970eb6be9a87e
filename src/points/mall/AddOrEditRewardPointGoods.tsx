/*
 * Edits one piece of goods, or makes a new one when `goods` is missing. The main picture, name and
 * points are kept as state here, while `usePicturedNote` keeps the description with its pictures.
 * On submit, `about.save` hands over the note and its attachments, the fields are checked, and one
 * request goes out. For an edit the goods are fetched once more, so that what changed on the
 * server meanwhile can be taken into account. After a successful save the opener is told first,
 * and then the page closes.
 */
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { type AttachmentItem, storageKey } from '../../common/attachments/AttachmentItem';
import { changePicture } from '../../common/attachments/changePicture';
import { isEqualMaxValue, qxNumberRegex } from '../../common/CommonUtils/numberInput';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { keepTheirs } from '../../common/form/keepTheirs';
import { PicturedNote } from '../../common/form/PicturedNote';
import { PictureRow } from '../../common/form/PictureRow';
import { Scroll } from '../../common/form/Scroll';
import { noteOf, usePicturedNote } from '../../common/form/usePicturedNote';
import { useSubmit } from '../../common/form/useSubmit';
import type { PointsMallGoods } from '../PointsMall';
import {
  createRewardPointsMallGoods,
  editRewardPointsMallGoods,
  getRewardPointsMallGoodsDetail,
} from '../PointsMallApi';

interface Props {
  /** What is edited, as the server has it now. */
  goods?: PointsMallGoods;
  /** It has been saved. */
  refreshCallBack?: () => void;
}

/**
 * The upper bound given to the input helper for the points, eight digits long.
 */
const MOST = 99_999_999;

/** As requests name them. */
function sentOf({ main_image = [], name, redeem_expend, ...about }: PointsMallGoods) {
  // Goes through `noteOf` so that the stored note takes the form that requests use. Both server
  // versions pass through here, which makes them comparable with what the form sends.
  const stored = noteOf({ note: about.description, attachments: about.detail_images });
  return {
    main_image: main_image.map((picture) => ({ image: storageKey(picture) })),
    name,
    redeem_expend,
    description: stored.note,
    detail_images: stored.attachments,
  };
}

/** Puts something new into the points mall, or changes it. */
export default function AddOrEditRewardPointGoods({ goods, refreshCallBack }: Props) {
  const goBack = useGoBack();
  // The form deals with one main picture: it starts from the first of the list and sends a list of
  // one.
  const [picture, setPicture] = useState<AttachmentItem | undefined>(goods?.main_image?.[0]);
  const [name, setName] = useState(goods?.name ?? '');
  // Kept as text, as typed. New goods start with `0`, which the field shows as empty so that the
  // placeholder appears.
  const [points, setPoints] = useState(`${goods?.redeem_expend ?? 0}`);
  const about = usePicturedNote({ note: goods?.description, attachments: goods?.detail_images });

  const changeMain = () =>
    changePicture('选择商品主图', async ({ key, url }) =>
      setPicture({ type: 'image', file_key: key, url }),
    );
  // A zero is pointed out at once but still kept; it is `submit` that refuses it.
  function changePoints(typed: string) {
    const number = isEqualMaxValue(qxNumberRegex(typed), MOST);
    if (number === '0') toast('消耗积分必须大于0');
    setPoints(number);
  }

  const submit = useSubmit(async () => {
    // A refusal returns `false` from inside this callback, before any request for the goods is
    // made. The checks run in order, so one message is shown at a time.
    const isSaved = await about.save(async ({ note: description, attachments: detail_images }) => {
      if (!picture) return refuse('请上传商品主图');
      if (!name.trim()) return refuse('请输入商品标题');
      // An emptied field is `''` and an untouched new one `'0'`, hence two checks with their own
      // messages. Past them `Number(points)` turns, for instance, `'120'` into 120.
      if (!points) return refuse('请输入兑换商品所需积分');
      if (points === '0') return refuse('兑换商品所需积分必须大于0');
      const sent = {
        main_image: [{ image: storageKey(picture) }],
        name,
        redeem_expend: Number(points),
        description,
        detail_images,
      };
      if (!goods) return createRewardPointsMallGoods(sent);
      const { reward_point_goods_id } = goods;
      // `goods` dates from when the page was opened, so the present version is asked for just
      // before saving.
      const fresh = await getRewardPointsMallGoodsDetail({ reward_point_goods_id }, LOADING);
      // Three versions of the same shape: what the form has now, what it began with, and what the
      // server has. If the reply names no goods, the version from the start serves for the last
      // two.
      const whole = keepTheirs(sent, sentOf(goods), sentOf(fresh.goods ?? goods));
      // The merged form has no id, so it is added here.
      return editRewardPointsMallGoods({ ...whole, reward_point_goods_id });
    });
    // After a refusal the page stays open with everything typed.
    if (!isSaved) return;
    refreshCallBack?.();
    goBack();
  });

  return (
    <Page
      dropsTyped
      title={goods ? '编辑商品' : '新增商品'}
      right={<HeaderButton title="提交" onPress={submit} />}
    >
      <Scroll>
        <Rows>
          <PictureRow label="商品主图" url={picture?.url} onPress={changeMain} />
          <FieldRow label="商品名称" placeholder="请输入商品名称" value={name} onChange={setName} />
          <FieldRow
            label="消耗积分"
            placeholder="请输入兑换商品所需积分"
            keyboardType="number-pad"
            style={text.dayFigure}
            unit="积分"
            value={points === '0' ? '' : points}
            onChange={changePoints}
          />
        </Rows>
        <PicturedNote {...about.input} placeholder="请输入商品介绍" max_count={5} />
      </Scroll>
    </Page>
  );
}

/**
 * Returns `false` so that a check can show its reason and end the saving in a single `return`.
 */
function refuse(reason: string) {
  toast(reason);
  return false;
}

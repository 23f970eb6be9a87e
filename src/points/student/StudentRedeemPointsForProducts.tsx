/*
 * Redeems goods for a student in two steps: pick the goods in a sheet, then submit them with a
 * count. The picked goods keep the price they had in the list, and submitting compares it with the
 * current one before anything is sent. If the price moved, the form takes over the new one and
 * waits for another submit. A request for more about some goods leaves for their detail page and
 * keeps the form as it is.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { Stepper } from '../../common/controls/Stepper';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import {
  getOrgRewardPointsMallSearchGoods,
  getRewardPointsMallGoodsDetail,
  rewardPointsMallRedeemGoods,
} from '../PointsMallApi';
import { type ChosenGoods, SelectGoodsModal } from './SelectGoodsModal';

/** Gets a student something for the points. It is handed out later. */
export default function StudentRedeemPointsForProducts({ student_id }: { student_id: number }) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const openModal = useModal();
  const sendOnce = useSendOnce({ done: '可能已兑换', seen: '兑换记录' });
  const [goods, setGoods] = useState<ChosenGoods>();
  // Never falls below 1, as the stepper gets no `onMinus` there. Picking other goods doesn't reset
  // it.
  const [count, setCount] = useState(1);

  const choose = useOneAtATime(async () => {
    const { goods_list = [], point_name = '' } = await getOrgRewardPointsMallSearchGoods({
      student_id,
    });
    const answer = await openModal(SelectGoodsModal, { student_id, goods_list, point_name });
    if (!answer) return;
    // The sheet answers with either chosen goods or a bare id. The `goods` key decides, and the
    // bare id falls through to the jump below.
    if ('goods' in answer) return setGoods(answer);
    jumpPage(navigation, 'reward_point_goods_detail', answer);
  });

  /** Whether the goods still cost what the form shows. Otherwise it shows the new price first. */
  async function costsTheSame({ goods: shown, point_name }: ChosenGoods) {
    // If the form shows 50 and the server now says 60, the form changes to 60 and this submit
    // ends. The next one compares 60 with 60 and goes on. A reply without goods can't be compared
    // and counts as unchanged.
    const { reward_point_goods_id, redeem_expend } = shown;
    const { goods: now } = await getRewardPointsMallGoodsDetail({ reward_point_goods_id });
    if (!now || now.redeem_expend === redeem_expend) return true;
    // The fresh fields win, and what the detail reply leaves out stays as the list gave it.
    setGoods({ goods: { ...shown, ...now }, point_name });
    toast(`所需${point_name}已变化，请核对后重新提交`);
    return false;
  }
  const submit = useSubmit(async () => {
    if (!goods) return toast('请选择商品');
    const { reward_point_goods_id } = goods.goods;
    const sent = { student_id, reward_point_goods_id, goods_count: count };
    // The request carries no price, so the server can't tell from it what the user saw. That is
    // why the check comes first: it answers with the request if the price stands, and with nothing
    // if it changed.
    const isSent = await sendOnce(sent, rewardPointsMallRedeemGoods, async () =>
      (await costsTheSame(goods)) ? sent : undefined,
    );
    if (isSent) goBack();
  });

  return (
    <Page right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <Rows>
          <PickedRow
            label="兑换商品"
            placeholder="选择商品"
            value={goods && `${goods.goods.name} ${goods.goods.redeem_expend}${goods.point_name}`}
            onPress={choose}
          />
          <Row>
            <View style={styles.label}>
              <Text style={text.row}>商品数量</Text>
            </View>
            <Stepper
              name="商品"
              count={count}
              onPlus={() => setCount(count + 1)}
              onMinus={count > 1 ? () => setCount(count - 1) : undefined}
            />
          </Row>
        </Rows>
      </Scroll>
    </Page>
  );
}

const styles = StyleSheet.create({ label: { flex: 1 } });

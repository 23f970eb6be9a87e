import { LocalizedString } from '../../app/LocalizationUtils';
import type { Closable } from '../../app/useModal';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import { SheetChoice } from '../../common/sheet/SheetChoice';

interface Props extends Closable<'service' | 'apply'> {
  /** The user may open it for the org. */
  canApply: boolean;
}

/** Nothing can be sold yet. Answers what is to be done about it. */
export const WechatPayNotOpenTipModal = ({ canApply, close }: Props) => (
  <CommonBottomSheet
    title="需要先开通微信支付"
    subTitle="在线售卖商品需要先开通微信支付功能，请提交信息开通，或联系客服"
  >
    {canApply ? (
      <SheetChoice
        second={{ title: LocalizedString('联系客服'), onPress: () => close('service') }}
        first={{ title: LocalizedString('填写信息'), onPress: () => close('apply') }}
      />
    ) : (
      <SheetButton title="联系客服" onPress={() => close('service')} />
    )}
  </CommonBottomSheet>
);

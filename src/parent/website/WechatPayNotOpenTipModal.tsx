import { LocalizedString } from '../../app/LocalizationUtils';
import type { Closable } from '../../app/useModal';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetChoice } from '../../common/sheet/SheetChoice';

/** Nothing can be sold yet. Answers what is to be done about it. */
export const WechatPayNotOpenTipModal = ({ close }: Closable<'service' | 'apply'>) => (
  <CommonBottomSheet
    title="需要先开通微信支付"
    subTitle="在线售卖商品需要先开通微信支付功能，请提交信息开通，或联系客服"
  >
    <SheetChoice
      second={{ title: LocalizedString('联系客服'), onPress: () => close('service') }}
      first={{ title: LocalizedString('填写信息'), onPress: () => close('apply') }}
    />
  </CommonBottomSheet>
);

import { LocalizedString } from '../../app/LocalizationUtils';
import type { Closable } from '../../app/useModal';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetChoice } from '../../common/sheet/SheetChoice';

/** A card type can't be sold without a price. Answers whether one is to be added. */
export const CreateSpecPrompt = ({ close }: Closable<boolean>) => (
  <CommonBottomSheet
    title="请创建收费标准"
    subTitle="将套餐或课包转为收费标准，报名时可直接选择。并且可实现家长自主续费等功能"
    hiddenTopRightCloseBtn
  >
    <SheetChoice
      second={{ title: LocalizedString('取消'), onPress: () => close(false) }}
      first={{ title: '添加收费标准', onPress: () => close(true) }}
    />
  </CommonBottomSheet>
);

/*
 * Shows two banners: one that takes the press itself, and a red one that leaves the press to the
 * chip inside it.
 */
import { View } from 'react-native';
import { toast } from '../app/NativeUtils/feedback';
import { ActionChip } from '../common/controls/ActionChip';
import { Banner } from '../common/controls/Banner';

export const Banners = () => (
  <View>
    <Banner title="3名学员待领取教材" onPress={() => toast('待领取')} />
    <Banner tone="red" title="2名学员未录入人脸">
      <ActionChip quiet title="提醒" onPress={() => toast('提醒')} />
    </Banner>
  </View>
);

import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Banner } from '../../common/controls/Banner';

/** The card is about to run out, and somebody is to see to it. */
export const RenewalBanner = ({ onPress }: { onPress: () => void }) => (
  <Banner title="当前课卡属于待续费">
    <CustomButton hitSlop={12} onPress={onPress}>
      <Text style={styles.button}>不再提醒我</Text>
    </CustomButton>
  </Banner>
);

const styles = StyleSheet.create({ button: { ...text.bodyName, color: color.leave } });

import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';

/** The card is about to run out, and somebody is to see to it. */
export const RenewalBanner = ({ onPress }: { onPress: () => void }) => (
  <View style={layout.column}>
    <View style={styles.banner}>
      <Text style={[text.body, styles.ink]}>当前课卡属于待续费</Text>
      <CustomButton hitSlop={12} onPress={onPress}>
        <Text style={[text.bodyName, styles.ink]}>不再提醒我</Text>
      </CustomButton>
    </View>
  </View>
);

const styles = StyleSheet.create({
  banner: {
    ...layout.card,
    marginBottom: 4,
    height: 44,
    paddingHorizontal: space.inside,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: color.leaveTint,
  },
  ink: { color: color.leave },
});

import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  /** How many students. */
  count: number;
  onPress: () => void;
}

/** Students have bought what they haven't got yet. */
export const WaitingBanner = ({ count, onPress }: Props) => (
  <View style={layout.column}>
    <CustomButton style={styles.banner} onPress={onPress}>
      <Text style={[text.body, styles.ink]}>{count}名学员有待领取杂费</Text>
      <View style={styles.tag}>
        <Text style={[text.tag, styles.ink]}>去领取</Text>
      </View>
    </CustomButton>
  </View>
);

const styles = StyleSheet.create({
  banner: {
    ...layout.card,
    marginBottom: 4,
    minHeight: 44,
    paddingHorizontal: space.inside,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: color.absentTint,
  },
  ink: { color: color.absent },
  tag: {
    height: 24,
    paddingHorizontal: 8,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: color.absent,
    justifyContent: 'center',
  },
});

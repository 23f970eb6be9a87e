import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

/** Stands under the rows when the next page did not come. */
export const RetryMore = ({ onPress }: { onPress: () => void }) => (
  <CustomButton style={styles.retry} onPress={onPress}>
    <Text style={[text.body, styles.text]}>重试</Text>
  </CustomButton>
);

const styles = StyleSheet.create({
  retry: { height: 56, alignItems: 'center', justifyContent: 'center' },
  text: { color: color.blue },
});

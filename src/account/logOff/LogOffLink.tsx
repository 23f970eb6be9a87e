import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';

/** The quiet way to the end of an account. */
export function LogOffLink() {
  const navigation = useNavigation();
  return (
    <CustomButton style={styles.link} hideShadowView onPress={() => jumpPage(navigation, 'logOff')}>
      <Text style={styles.title}>申请注销</Text>
    </CustomButton>
  );
}

const styles = StyleSheet.create({
  link: { height: 44, paddingHorizontal: 20, alignSelf: 'center', justifyContent: 'center' },
  title: { ...text.small, color: color.hint },
});

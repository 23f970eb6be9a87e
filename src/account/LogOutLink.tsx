import { StyleSheet } from 'react-native';
import { CustomButton } from '../app/CustomButton';
import { LocalizedString } from '../app/LocalizationUtils';
import { color, text } from '../app/look';
import { Text } from '../app/Text';
import { logOut } from './logOut';

/** The way out, on pages that somebody without an org can't get past. */
export const LogOutLink = ({ onPress = () => logOut() }: { onPress?: () => void }) => (
  <CustomButton style={styles.link} hideShadowView onPress={onPress}>
    <Text style={styles.title}>{LocalizedString('退出登录')}</Text>
  </CustomButton>
);

const styles = StyleSheet.create({
  link: { height: 44, paddingHorizontal: 20, alignSelf: 'center', justifyContent: 'center' },
  title: { ...text.tab, color: color.blue },
});

import School from 'lucide-react-native/icons/school';
import { Image, StyleSheet, View } from 'react-native';
import { color, icon, radius } from '../app/look';
import { aliyunImageURL } from '../common/CommonUtils/aliyunImageURL';

const SIZE = 40;

export const OrgLogo = ({ uri }: { uri?: string }) =>
  uri ? (
    <Image
      style={styles.logo}
      source={{ uri: aliyunImageURL(uri, SIZE, SIZE), cache: 'force-cache' }}
      resizeMode="contain"
    />
  ) : (
    <View style={[styles.logo, styles.none]}>
      <School {...icon.small} color={color.mute} />
    </View>
  );

const styles = StyleSheet.create({
  logo: { width: SIZE, height: SIZE, borderRadius: radius.picture },
  none: { alignItems: 'center', justifyContent: 'center', backgroundColor: color.bg },
});

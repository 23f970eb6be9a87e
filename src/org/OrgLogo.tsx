import { Image, StyleSheet, View } from 'react-native';
import { color, HAIRLINE, radius } from '../app/look';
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
    <View style={[styles.logo, styles.none]} />
  );

const styles = StyleSheet.create({
  logo: { width: SIZE, height: SIZE, borderRadius: radius.picture },
  none: { borderWidth: HAIRLINE, borderColor: color.edge, backgroundColor: color.bg },
});

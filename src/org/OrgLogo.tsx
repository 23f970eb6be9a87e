/*
 * Shows an org's logo, or a school icon on a plain background when the `uri` is missing or empty.
 */
import School from 'lucide-react-native/icons/school';
import { Image, StyleSheet, View } from 'react-native';
import { color, icon, radius } from '../app/look';
import { aliyunImageURL } from '../common/CommonUtils/aliyunImageURL';

/**
 * The picture is requested at this size even when `small` draws it at 30, so both variants ask for
 * the same address.
 */
const SIZE = 40;

interface Props {
  uri?: string;
  /** In a row of one line. */
  small?: boolean;
}

export const OrgLogo = ({ uri, small }: Props) =>
  uri ? (
    <Image
      style={[styles.logo, small && styles.small]}
      source={{ uri: aliyunImageURL(uri, SIZE, SIZE), cache: 'force-cache' }}
      resizeMode="contain"
    />
  ) : (
    <View style={[styles.logo, small && styles.small, styles.none]}>
      <School {...icon.small} color={color.mute} />
    </View>
  );

/**
 * `small` follows `logo` in the style arrays, so it replaces the width and height and keeps the
 * corner radius.
 */
const styles = StyleSheet.create({
  logo: { width: SIZE, height: SIZE, borderRadius: radius.picture },
  small: { width: 30, height: 30 },
  none: { alignItems: 'center', justifyContent: 'center', backgroundColor: color.bg },
});

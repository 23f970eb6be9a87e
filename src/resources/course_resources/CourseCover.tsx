/*
 * Shows a course's cover at a small fixed size, asking `aliyunImageURL` for an address made for
 * that size.
 */
import { Image, StyleSheet } from 'react-native';
import { color, radius } from '../../app/look';
import { aliyunImageURL } from '../../common/CommonUtils/aliyunImageURL';

/** The picture of a course, before its name. */
export const CourseCover = ({ uri }: { uri?: string }) => (
  <Image source={{ uri: aliyunImageURL(uri, 60, 44), cache: 'force-cache' }} style={styles.cover} />
);

/**
 * Width and height repeat the 60 and 44 passed above; change them together.
 */
const styles = StyleSheet.create({
  cover: {
    width: 60,
    height: 44,
    marginVertical: 10,
    borderRadius: radius.picture,
    backgroundColor: color.bg,
  },
});

/*
 * Shows the first main picture of some goods in a small rounded square. The place keeps its size
 * and grey ground whether or not there is a picture, so rows line up either way.
 */
import { Image, StyleSheet, View } from 'react-native';
import { color, radius } from '../../app/look';
import { aliyunImageURL } from '../../common/CommonUtils/aliyunImageURL';
import type { PointsMallGoods } from '../PointsMall';

interface Props {
  goods: PointsMallGoods;
  /** It can't be had. */
  isPale?: boolean;
}

/** The first picture of some goods, small; a grey place where they have none. */
export function GoodsPicture({ goods, isPale }: Props) {
  const url = goods.main_image?.[0]?.url;
  // With the address as `key`, another picture gets a new `Image` instead of reusing the one that
  // showed the last.
  return (
    <View style={styles.place}>
      {!!url && (
        <Image
          key={url}
          source={{ uri: aliyunImageURL(url, SIDE, SIDE), cache: 'force-cache' }}
          style={[styles.picture, isPale && styles.pale]}
        />
      )}
    </View>
  );
}

/**
 * One number for the place, the picture in it and the size asked of `aliyunImageURL`, so the three
 * can't drift apart.
 */
const SIDE = 44;

const styles = StyleSheet.create({
  place: {
    width: SIDE,
    height: SIDE,
    borderRadius: radius.picture,
    overflow: 'hidden',
    backgroundColor: color.bg,
  },
  picture: { width: SIDE, height: SIDE },
  pale: { opacity: 0.45 },
});

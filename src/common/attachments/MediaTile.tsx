/*
 * Shows one picture or video of a list as a tile that can be pressed, with a play mark on a video
 * and a veil with a count where further tiles are hidden.
 */
import { Image, StyleSheet, View, type ViewStyle } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { aliyunImageURL, aliyunVideoImageURL } from '../CommonUtils/aliyunImageURL';
import type { AttachmentItem } from './AttachmentItem';
import { PlayMark } from './PlayMark';

interface Props {
  item: AttachmentItem;
  place: number;
  /** How many further tiles a tap on this one brings. */
  hidden: number;
  /**
   * Give width and height as plain numbers: a text such as '50%' becomes NaN when the picture's
   * address is made.
   */
  size: ViewStyle;
  onPress: () => void;
}

export function MediaTile({ item: { type, url = '' }, place, hidden, size, onPress }: Props) {
  const isVideo = type === 'video';
  // A video's url can't be drawn by `Image`, so a still is asked for; a picture is asked for at
  // the tile's size.
  const uri = isVideo
    ? aliyunVideoImageURL(url)
    : aliyunImageURL(url, Number(size.width), Number(size.height));
  // The count lies after the picture and the mark, and so on top of them.
  return (
    <CustomButton
      style={[styles.tile, size]}
      onPress={onPress}
      accessibilityLabel={`${isVideo ? '视频' : '图片'}${place}`}
    >
      <Image source={{ uri, cache: 'force-cache' }} style={StyleSheet.absoluteFill} />
      {isVideo && <PlayMark />}
      {hidden > 0 && (
        <View style={styles.veil}>
          <Text style={[text.ownName, styles.hidden]}>+{hidden}</Text>
        </View>
      )}
    </CustomButton>
  );
}

const styles = StyleSheet.create({
  tile: {
    marginBottom: 2,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.bg,
  },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.veil,
  },
  hidden: { color: color.card },
});

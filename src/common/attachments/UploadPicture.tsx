/*
 * Draws one item of an editor in a square and lays its state over it: a warning, a play mark, a
 * progress ring or a word that it is waiting. Local items are drawn from the phone and stored ones
 * from the store's address. `memo` compares by identity, so a change of progress must come as a
 * new item object, not as a change within the old one.
 */
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { color, radius, text } from '../../app/look';
import { Text } from '../../app/Text';
import { aliyunImageURL, aliyunVideoImageURL } from '../CommonUtils/aliyunImageURL';
import type { AttachmentItem } from './AttachmentItem';
import { PlayMark } from './PlayMark';
import { ProgressRing } from './ProgressRing';

/** The picture of an editor's item, and how far its upload is. Drawn again only when that changes. */
export const UploadPicture = memo(({ item, side }: { item: AttachmentItem; side: number }) => {
  // An item without a status counts as stored.
  const { type, status = 'success', is_local, cover, progress_value = 0 } = item;
  const isVideo = type === 'video';
  const stored = status === 'success';
  // A local video without a cover has no picture yet, so the layer is made opaque. Its style comes
  // last and wins over `pale`.
  const bare = isVideo && is_local && !cover;
  const moving = status === 'loading' || status === 'compressing';
  const percent = percentOf(item);
  // A picture that is loading with no progress yet shows the text; a loading video shows its ring
  // even at 0.
  const waits = status === 'wait_compressing' || (status === 'loading' && !isVideo);

  return (
    <View style={[styles.tile, { width: side, height: side }]}>
      <Image source={{ uri: pictureOf(item, side) }} style={StyleSheet.absoluteFill} />
      <View style={[styles.layer, !stored && styles.pale, bare && styles.bare]}>
        {status === 'failed' && <CircleAlert size={28} color={color.red} aria-label="上传失败" />}
        {isVideo && stored && <PlayMark />}
        {moving && (isVideo || percent > 0) && (
          <ProgressRing percent={percent} radius={20} width={4} track={color.card} />
        )}
        {waits && !progress_value && <Text style={styles.waits}>正在等待处理</Text>}
      </View>
    </View>
  );
});

/**
 * A video's `cover` may be missing here; `bare` above covers that case.
 */
function pictureOf({ type, is_local, url = '', ...item }: AttachmentItem, side: number) {
  if (type === 'video') return is_local ? item.cover : aliyunVideoImageURL(url);
  return is_local ? item.androidRealPath || item.path : aliyunImageURL(url, side, side);
}

/** Compressing is the first half of the way, uploading the second. */
function percentOf({ progress_value = 0, compress_progress = 0 }: AttachmentItem) {
  // Any upload progress means that compressing is over, even if its own figure is missing. Half
  // compressed gives 25 percent, half uploaded gives 75.
  const compressed = progress_value > 0 ? 1 : compress_progress;
  return Math.floor(((progress_value + compressed) / 2) * 100);
}

/**
 * The tile cuts off what lies outside its rounded corners, the layer included.
 */
const styles = StyleSheet.create({
  tile: { borderRadius: radius.picture, overflow: 'hidden', backgroundColor: color.bg },
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  pale: { backgroundColor: '#FFFFFFCC' },
  bare: { backgroundColor: color.bg },
  waits: { ...text.tag, color: color.blue },
});

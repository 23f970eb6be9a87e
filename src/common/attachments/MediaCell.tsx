/*
 * Puts an editor's picture or video into a cell of the sortable grid, with a delete mark on its
 * corner. The mark is a sibling of the `Pressable`, not a child, so its press is separate from
 * opening or lifting the cell.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import type { AttachmentItem } from './AttachmentItem';
import { DeleteMark } from './DeleteMark';
import type { Hold } from './DragSortGrid';
import { UploadPicture } from './UploadPicture';

interface Props {
  item: AttachmentItem;
  /** Counted from 1. */
  place: number;
  /** Of the whole cell. */
  side: number;
  hold: Hold;
  onPress: () => void;
  onDelete: () => void;
}

/**
 * Taken off on both sides: a cell of 100 holds a picture of 90.
 */
const MARGIN = 5;

/** A picture or video in the grid of an editor. */
export function MediaCell({ item, place, side, hold, onPress, onDelete }: Props) {
  const name = `${item.type === 'video' ? '视频' : '图片'}${place}`;
  return (
    <View style={styles.cell}>
      <Pressable onPress={onPress} {...hold} role="button" aria-label={name}>
        <UploadPicture item={item} side={side - 2 * MARGIN} />
      </Pressable>
      <DeleteMark label={`删除${name}`} onPress={onDelete} style={styles.delete} />
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { padding: MARGIN },
  delete: { position: 'absolute', top: 0, right: 0 },
});

/*
 * Lets a form collect attachments: recordings as rows, pictures and videos as a sortable grid,
 * files as cards, and add buttons beneath. All of them live in one list, which is shared by the
 * hooks for adding, uploading and opening; the sections are filtered from it at each render. The
 * form doesn't get the list through props but reads and changes it through the ref. Deleting goes
 * through the uploads hook rather than straight to the list.
 */
import { type Ref, use, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { space } from '../../app/look';
import { useAppWindow } from '../../app/WindowParams';
import { PageScroll } from '../form/PageScroll';
import { AddBar, type AddKind } from './AddBar';
import { type AttachmentItem, isFile, isMedia } from './AttachmentItem';
import type { AttachmentsEditor } from './AttachmentsEditor';
import { AudioRow } from './AudioRow';
import { DeleteMark } from './DeleteMark';
import { DragSortGrid } from './DragSortGrid';
import { FileCard } from './FileCard';
import { MediaCell } from './MediaCell';
import { type AddingOptions, useAdding } from './useAdding';
import { handleAttachments, useItems } from './useItems';
import { type OpeningOptions, useOpening } from './useOpening';
import { useUploads } from './useUploads';

interface Props extends AddingOptions, OpeningOptions {
  ref?: Ref<AttachmentsEditor>;
  /** What it begins with. Later the form changes it through the ref. */
  attachments?: AttachmentItem[];
  /** The add buttons, in this order. */
  supportSelectTypes?: AddKind[];
  /** While a tile is dragged the page must not scroll. `Scroll` sees to it without these. */
  onDragStart?: () => void;
  onDragRelease?: () => void;
}

/**
 * The same strings as the keys of the add buttons, for callers that name a kind.
 */
export const imageType = 'image';
export const videoType = 'video';
export const audioType = 'audio';
export const courseResourceType = 'course_resource';

/** Adds, shows, orders and removes the attachments of a form. Uploads go on while the user writes. */
export function CommonEditAttachmentsView(props: Props) {
  const { ref, attachments, supportSelectTypes = [], onDragStart, onDragRelease } = props;
  const { vcIdentifier, is_debug } = useAppWindow();
  // Zero until the first layout, and the grid waits for it, as its cells are sized from this.
  const [width, setWidth] = useState(0);
  const held = useItems(attachments);
  // Undefined when the form doesn't use mounted pictures; an empty string when it does but names
  // no ref_type. The two must stay distinct.
  const uploads = useUploads(held, props.is_mount_picture ? (props.ref_type ?? '') : undefined);
  const add = useAdding(held, uploads, props);
  // Props are spread last, so what the form passes takes precedence over the values of the window.
  const { openMedia, openFile } = useOpening(held, uploads, {
    vcIdentifier,
    is_debug,
    ...props,
  });
  const { items, newest, change } = held;
  const pageScroll = use(PageScroll);

  // Without a dependency list the handle is renewed after each render, so its functions don't hold
  // on to old ones.
  useImperativeHandle(ref, () => ({
    getAttachments: newest,
    // Whatever was in the list is dropped; the given items are prepared the same way for use in
    // it.
    forceReplaceAttachments: (given) => change(() => handleAttachments(given)),
    insertImages: uploads.insertImages,
    // Appended after what is there. The time in the key lets a library file that is added again
    // later have its own, but within one call the ids have to differ.
    insertAttachments: (given) =>
      change((old) => [
        ...old,
        ...given.map((item) => ({ ...item, key: `local${item.attachment_eid}_${Date.now()}` })),
      ]),
  }));

  const media = items.filter(isMedia);
  const audios = items.filter(({ type }) => type === 'audio');
  const files = items.filter(isFile);
  // Three cells a row between the side margins: a width of 375 leaves 361, so about 120.3 each.
  const cell = (width - 2 * styles.grid.marginHorizontal) / 3;

  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {audios.length > 0 && (
        <View style={styles.audios}>
          {audios.map((audio, index) => (
            <AudioRow
              key={audio.key}
              audio={audio}
              index={index}
              is_debug={props.is_debug ?? is_debug}
              onRetry={() => uploads.again(audio)}
              onDelete={() => uploads.remove(audio)}
            />
          ))}
        </View>
      )}
      {width > 0 && media.length > 0 && (
        <View style={styles.grid}>
          <DragSortGrid
            items={media}
            idOf={({ key = '' }) => key}
            side={cell}
            onDragStart={() => {
              // The page is held still first, and let go again on release, or it would stay unable
              // to scroll.
              pageScroll.hold(true);
              onDragStart?.();
            }}
            onDragRelease={(ordered) => {
              pageScroll.hold(false);
              const keys = ordered.map(({ key }) => key);
              // The grid knows only media. Recordings and files aren't among the keys, get -1 and
              // move to the front, in their old order as the sort is stable. With [v, recording,
              // p] and p dragged first, the list becomes [recording, p, v]. On screen only the
              // grid changes, since each section filters by type.
              change((old) => old.toSorted((a, b) => keys.indexOf(a.key) - keys.indexOf(b.key)));
              onDragRelease?.();
            }}
            cell={(item, hold) => (
              <MediaCell
                item={item}
                place={media.indexOf(item) + 1}
                side={cell}
                hold={hold}
                onPress={() => openMedia(item)}
                onDelete={() => uploads.remove(item)}
              />
            )}
          />
        </View>
      )}
      {files.length > 0 && (
        <View style={styles.files}>
          {files.map((file) => (
            <View key={file.key} style={styles.file}>
              <FileCard file={file} onPress={() => openFile(file)} />
              <DeleteMark label={`删除${file.name}`} onPress={() => uploads.remove(file)} />
            </View>
          ))}
        </View>
      )}
      {supportSelectTypes.length > 0 && <AddBar kinds={supportSelectTypes} onPress={add} />}
    </View>
  );
}

/**
 * The grid's margin is also read when the cell size is computed, so it has to remain a plain
 * number.
 */
const styles = StyleSheet.create({
  audios: { marginHorizontal: space.card, marginBottom: 10, gap: 4 },
  grid: { marginHorizontal: 7 },
  files: { marginHorizontal: space.card, marginTop: 7, gap: 5 },
  file: { flexDirection: 'row', alignItems: 'center', gap: 9 },
});

/*
 * Connects the items of one editor with the shell's upload queue. New or changed items are put
 * into the held list first and then started; the shell's reports come back as events and replace
 * the item with the same `fileId`. The module counts the mounted editors, because the queue is
 * shared and may only be ended by the last of them.
 */
import { useEffect, useRef } from 'react';
import { useEvent } from '../../app/events';
import { readJson } from '../../app/NativeUtils/Json';
import { MultipleUploadMediaModule } from '../../app/NativeUtils/modules';
import type { UploadMedia } from '../../app/NativeUtils/Native';
import { stopAudio } from '../../app/SoundManager';
import type { AttachmentItem } from './AttachmentItem';
import { log } from './log';
import { removeLocalAttachments } from './removeLocalAttachments';
import type { HeldItems } from './useItems';

/** Editors on all open pages. They share the shell's one queue. */
let editors = 0;

/**
 * The first item decides for the whole list, so it must not be empty, and a recording has to come
 * alone.
 */
function start(items: AttachmentItem[]) {
  const media = items as UploadMedia[];
  if (media[0].type === 'audio') MultipleUploadMediaModule.startUploadWithAudio(media[0]);
  else MultipleUploadMediaModule.startUploadWithMedias(media);
}

/**
 * Hands an editor's items to the shell's upload and follows its reports. Pictures that the preview
 * changed come back under the kind of record in `mounted`.
 */
export function useUploads({ newest, change, put }: HeldItems, mounted?: string) {
  const open = useRef(true);

  useEffect(() => {
    open.current = true;
    editors += 1;
    return () => {
      open.current = false;
      editors -= 1;
      stopAudio();
      // With another editor still mounted the queue goes on, and only this editor's unfinished
      // items are taken out. Items without a status count as finished.
      if (!editors) return MultipleUploadMediaModule.endUpload();
      for (const { status = 'success', fileId = '' } of newest()) {
        if (status !== 'success') MultipleUploadMediaModule.removeMedia(fileId);
      }
    };
  }, [newest]);

  // A report can arrive before its item is held. A failed one is tried again every 500 ms, up to
  // three times, so it is looked up for 1.5 seconds in total; other reports without an item are
  // dropped.
  const take = (report: AttachmentItem, attempt = 0) => {
    const item = newest().find(({ fileId }) => fileId === report.fileId);
    if (item) {
      const { status, is_native_compress, md5, sha1, url } = report;
      if (status === 'success') {
        log(`上传成功 is_native_compress:${is_native_compress} md5:${md5} sha1:${sha1} url:${url}`);
      }
      // The report replaces the whole item, so the path set when picking is carried over; the
      // report's own serves only where the item has none.
      const { androidRealPath = report.androidRealPath } = item;
      put(item.key, { ...report, androidRealPath });
    } else if (open.current && report.status === 'failed' && attempt < 3) {
      log(
        `没有找到:::${attempt} medias: ${JSON.stringify(newest())} obj: ${JSON.stringify(report)}`,
      );
      setTimeout(take, 500, report, attempt + 1);
    }
  };
  useEvent('refreshUploadMediaProgress', (report) => {
    if (report.type && report.fileId) take(report as AttachmentItem);
  });

  // `idx` counts pictures alone, so videos and recordings in the list don't shift it. A report for
  // another kind of record is ignored.
  useEvent('refreshMountPicture', ({ ref_type = '', idx, data }) => {
    const image = newest().filter(({ type }) => type === 'image')[idx];
    if (ref_type !== mounted || !image) return;
    // `NEW_IMAGE` comes last, so a status in the received data can't hide that the changed picture
    // has yet to be uploaded.
    const changed: AttachmentItem = { ...readJson<Partial<AttachmentItem>>(data), ...NEW_IMAGE };
    put(image.key, changed);
    start([changed]);
  });

  return {
    /** Shows picked items, and uploads those that are still there a moment later. */
    add(items: AttachmentItem[]) {
      change((old) => [...old, ...items]);
      log('选择图片视频完成-开始上传压缩');
      setTimeout(() => {
        const ids = newest().map(({ fileId }) => fileId);
        // Whatever was removed during the 300 ms is left out, and nothing starts once the editor
        // has closed.
        const kept = items.filter(({ fileId }) => ids.includes(fileId));
        if (open.current && kept.length) start(kept);
      }, 300);
    },
    addRecording(recording: Partial<AttachmentItem>) {
      const key = `localaudio${recording.fileId}`;
      const item = { ...recording, key, type: 'audio', status: 'loading', is_local: true } as const;
      change((old) => [...old, item]);
      start([item]);
    },
    insertImages(images: Partial<AttachmentItem>[] = []) {
      const keys = newest().map(({ key }) => key);
      // The key follows from the `fileId`, so a picture that the editor already holds under that
      // key is not added twice.
      const added = images
        .map((image) => ({ ...image, ...NEW_IMAGE, key: `localimage${image.fileId}` }))
        .filter(({ key }) => !keys.includes(key));
      change((old) => [...old, ...added]);
      if (added.length) start(added);
    },
    remove(item: AttachmentItem) {
      stopAudio();
      MultipleUploadMediaModule.removeMedia(item.fileId ?? '');
      // Items are compared by key, since a report may have replaced the object that the caller
      // holds.
      change((old) => old.filter(({ key }) => key !== item.key));
      removeLocalAttachments([item]);
    },
    again(item: AttachmentItem) {
      // A video that failed while being compressed goes back to waiting for that step; other
      // failures start again at the upload.
      const status = item.compress_status === 'failed' ? 'wait_compressing' : 'loading';
      const copy = { ...item, status, error_message: undefined } as const;
      put(item.key, copy);
      start([copy]);
    },
  };
}

export type Uploads = ReturnType<typeof useUploads>;

const NEW_IMAGE = { type: 'image', status: 'loading', is_local: true } as const;

/*
 * Checks that an attachment leads to the same request parameter whether it is sent straight away
 * or first goes through a draft. Each row of the table is turned into a parameter, saved, read
 * back and turned into a parameter again. The other tests cover items without a key and drafts
 * with the older list name.
 */
import { expect, test } from 'vitest';
import { app, school } from '../../../test/openPage';
import type { AttachmentItem } from './AttachmentItem';
import { getDraftAttachments, getSaveDraftAttachments } from './Draft';
import { getParamsAttachments } from './getParamsAttachments';

/**
 * Without a url or a key, it is kept as the JSON of its ids, which reading spreads into the item
 * again.
 */
const orgFile: AttachmentItem = {
  type: 'file',
  name: '课件.pdf',
  attachment_eid: 'e1',
  refer_id: '7',
  refer_type: 'course_topic',
};

test.for<[string, AttachmentItem, object]>([
  ['a stored one', { type: 'image', url: '/api/files/k?x=1' }, { image: 'k' }],
  ['a draft’s', { type: 'video', url: '', file_key: 'k' }, { video: 'k' }],
  ['an uploaded one', { type: 'image', is_local: true, md5: 'k', url: '/x/y' }, { image: 'k' }],
  ['a recording', { type: 'audio', url: '/x/k', duration: 12 }, { audio: 'k', duration: 12 }],
  ['a file', { type: 'code', url: '/x/k', name: 'a.py' }, { code: 'k', name: 'a.py' }],
  ['an org’s file', orgFile, { attachment_eid: 'e1', name: '课件.pdf' }],
])('%s is sent, and kept in a draft, by the same key', async ([, item, param]) => {
  expect(getParamsAttachments([item])).toEqual([param]);

  const key = Object.values(param)[0];
  // The key must be in the fake store, or the draft's item would come back with the status
  // `failed`.
  school.files.set(key, { ...school.files.values().next().value!, sha1: key });
  const { draft_attachments, is_need_alert } = getSaveDraftAttachments([item]);
  expect(is_need_alert).toBe(false);
  const { attachments } = await getDraftAttachments({ attachments: draft_attachments });
  expect(getParamsAttachments(attachments)).toEqual([param]);
});

test('an item without a key is not lost without a word', () => {
  // The first item's key is taken from the end of its url; the second has nothing to take one
  // from.
  const items: AttachmentItem[] = [{ type: 'image', url: '/x/k' }, { type: 'image' }];
  expect(getParamsAttachments(items)).toBeUndefined();
  expect(app.toasts).toEqual(['媒体文件上传失败：第2张图片']);
  expect(getSaveDraftAttachments(items)).toMatchObject({
    is_need_alert: true,
    draft_attachments: [{ image: 'k' }],
  });
});

test('drafts of older versions are read', async () => {
  const [file] = school.files.keys();
  const { attachments } = await getDraftAttachments({
    attachmentMoudles: [{ image: file, video: 'v' }, { url: 'nothing' }],
  });
  // Only one type is read from each record, and image is looked for before video, so `v` is
  // dropped. The record without a type gives no item.
  expect(attachments).toEqual([{ type: 'image', file_key: file, url: `/api/files/${file}` }]);
  expect(await getDraftAttachments({})).toEqual({ attachments: [], failed: false });
});

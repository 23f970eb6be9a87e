/*
 * Places an attachment editor inside a long text field. The text lives in local state and follows
 * typing, while the attachments are a constant list with no change handler passed.
 */
import { useState } from 'react';
import type { AttachmentItem } from '../common/attachments/AttachmentItem';
import { CommonEditAttachmentsView } from '../common/attachments/CommonEditAttachmentsView';
import { LongText } from '../common/form/LongText';
import { sample } from './Attachments';

/**
 * An item that is still on the device has a path where a stored one has a url. The three entries
 * that spread it differ in status and progress: loading at 0.24, loading with no progress known,
 * and failed.
 */
const uploading = { is_local: true, path: sample('mug').url };
/**
 * Stored and local items are mixed on purpose of display: the local video carries a cover, and the
 * local recording has a duration but neither path nor url.
 */
const attachments: AttachmentItem[] = [
  sample('bottle'),
  sample('bottles'),
  { ...uploading, type: 'image', status: 'loading', progress_value: 0.24 },
  { ...uploading, type: 'image', status: 'loading' },
  { ...uploading, type: 'image', status: 'failed' },
  { is_local: true, cover: sample('star').url, type: 'video', status: 'success', md5: 'star' },
  { ...sample('recording', 'audio'), duration: 3 },
  { type: 'audio', is_local: true, duration: 65, status: 'loading', progress_value: 0.4 },
  { ...sample('notes', 'file'), name: '海龟画图讲义.txt', size: '1KB' },
];

export function AttachmentsEditing() {
  const [text, setText] = useState('今天学会了用循环画星星。');
  return (
    <LongText value={text} onChange={setText} placeholder="学员课堂表现怎么样？有没有进步">
      <CommonEditAttachmentsView
        attachments={attachments}
        supportSelectTypes={['image', 'video', 'audio', 'course_resource', 'correction']}
      />
    </LongText>
  );
}

/*
 * Shows pictures, recordings and a file together in one attachment view, and exports the helper
 * with which other samples build an item from a bare name.
 */
import type { AttachmentItem } from '../common/attachments/AttachmentItem';
import { AttachmentsView } from '../common/attachments/AttachmentsView';
import { Card } from '../common/controls/Card';
import { settings } from '../settings';

/** Pictures that the sample school has in its object store. */
export const sample = (name: string, type: AttachmentItem['type'] = 'image'): AttachmentItem => ({
  type,
  url: `${settings.fileHost}sample-${name}`,
});

/**
 * Seven names joined to themselves give fourteen pictures, so each address occurs twice in the
 * list.
 */
const works = ['spiral', 'star', 'castle', 'robot', 'bottle', 'bottles', 'mug'];
/**
 * The fields after each spread add to what the helper returns. Both recordings share one address
 * and differ only in duration, 3 against 125.
 */
const attachments: AttachmentItem[] = [
  ...works.concat(works).map((name) => sample(name)),
  { ...sample('recording', 'audio'), duration: 3 },
  { ...sample('recording', 'audio'), duration: 125 },
  { ...sample('notes', 'file'), name: '海龟画图讲义.txt', size: '1KB' },
];

export const Attachments = () => (
  <Card>
    <AttachmentsView attachments={attachments} playAudioKey="kit" />
  </Card>
);

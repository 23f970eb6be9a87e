import {
  audioType,
  CommonEditAttachmentsView,
  imageType,
  videoType,
} from '../../common/attachments/CommonEditAttachmentsView';
import { LongText } from '../../common/form/LongText';
import type { FollowRecord } from './useFollowRecord';

/** What was said, with pictures, videos and recordings. */
export const FollowRecordText = ({ record }: { record: FollowRecord }) => (
  <LongText placeholder="跟进记录" value={record.content} onChange={record.setContent}>
    <CommonEditAttachmentsView
      ref={record.editor}
      attachments={record.given}
      supportSelectTypes={[imageType, videoType, audioType]}
    />
  </LongText>
);

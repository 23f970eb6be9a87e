import { useRef, useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import type { AttachmentsEditor } from '../../common/attachments/AttachmentsEditor';
import {
  type AttachmentParam,
  getParamsAttachments,
} from '../../common/attachments/getParamsAttachments';
import { removeLocalAttachments } from '../../common/attachments/removeLocalAttachments';
import type { LeadsActivity } from '../LeadsActivity';

/** What requests send of a follow-up record. What is empty is left out. */
export interface WrittenRecord {
  contact_method?: string;
  content?: string;
  attachments?: AttachmentParam[];
}
/** The same with the time at which somebody wants to be in touch again. */
export interface WrittenActivity extends WrittenRecord {
  next_follow_time?: number;
}

/** A record as requests send it. */
export const sentOf = ({
  contact_method_desc: contact_method = '',
  content = '',
  attachments = [],
  next_follow_time = 0,
}: Partial<LeadsActivity>): WrittenActivity => ({
  ...(contact_method && { contact_method }),
  ...(content && { content }),
  ...(attachments.length > 0 && { attachments: getParamsAttachments(attachments) }),
  ...(next_follow_time > 0 && { next_follow_time }),
});

export type FollowRecord = ReturnType<typeof useFollowRecord>;

/** What forms of follow-up records have in common, whomever they are about. Drawn by `FollowRecordText` and `ContactMethodRow`. */
export function useFollowRecord(given: Partial<LeadsActivity> = {}) {
  const editor = useRef<AttachmentsEditor>(null);
  const [content, setContent] = useState(given.content ?? '');
  const [contact_method, setMethod] = useState(given.contact_method_desc ?? '');
  const items = () => editor.current?.getAttachments() ?? [];

  return {
    given: given.attachments,
    editor,
    content,
    setContent,
    contact_method,
    setMethod,
    /** Nothing, and a word to the user, as long as it can't be sent. */
    written() {
      const attachments = getParamsAttachments(items());
      if (!attachments) return;
      if (!content && !attachments.length) return toast('请添加跟进内容或媒体信息');
      return sentOf({ contact_method_desc: contact_method, content, attachments: items() });
    },
    /** Once it has been sent, the copies on the phone are of no use. */
    clear: () => removeLocalAttachments(items()),
  };
}

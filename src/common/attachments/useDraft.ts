import { type RefObject, useEffect, useRef } from 'react';
import { readJson } from '../../app/NativeUtils/Json';
import { getDraft, saveDraft } from '../../app/NativeUtils/store';
import { useLeave } from '../../app/navigation';
import { sender, sendingEnds } from '../../app/sender';
import { useStable } from '../../app/useStable';
import { qxAlert } from '../CommonUtils/qxAlert';
import { chooseAction } from '../choose';
import { useOneAtATime } from '../form/useOneAtATime';
import type { AttachmentsEditor } from './AttachmentsEditor';
import {
  attachmentsOf,
  type Draft,
  type DraftAttachment,
  getDraftAttachments,
  getSaveDraftAttachments,
} from './Draft';
import { removeLocalAttachments } from './removeLocalAttachments';

type Texts = Pick<Draft, 'title' | 'content'>;

/** What stands in a form is kept this often: the app may end at any time, such as with the login. */
const REST = 1000;

interface Options {
  /** Its type, lesson and student or class (0 for none). A form without it keeps no draft. */
  draft?: [type: string, lessonId: number, studentId: number];
  /** What stands in the form now. */
  texts: Texts;
  /** Puts the stored texts into the form. */
  restore: (texts: Texts) => void;
  editor: RefObject<AttachmentsEditor | null>;
  /** A title alone is worth keeping. */
  titleCounts?: boolean;
}

/**
 * Brings back what was left in a form, and gives the ways to end it: `leave` offers to keep what
 * stands there, `<Page onBack={leave}>`, and `end` follows once it has been sent.
 */
export function useDraft({ draft, texts, restore, editor, titleCounts }: Options) {
  const goBack = useLeave();
  const open = useRef(true);
  /** What the shell holds. */
  const kept = useRef('');
  /** What the editor doesn't hold yet of the stored draft. Absent until the shell has answered. */
  const unread = useRef<DraftAttachment[]>(undefined);

  const items = () => editor.current?.getAttachments() ?? [];

  const giveUp = () => {
    unread.current = [];
  };
  const loadAttachments = useStable(async (stored: Draft): Promise<void> => {
    const { attachments, failed } = await getDraftAttachments(stored);
    if (!open.current) return;
    if (failed) {
      return qxAlert('加载草稿失败', [
        { text: '放弃草稿', onPress: giveUp },
        { text: '重新加载', onPress: () => loadAttachments(stored) },
      ]);
    }
    giveUp();
    const added = items();
    if (attachments.length) editor.current?.forceReplaceAttachments([...attachments, ...added]);
  });

  const load = useStable(async () => {
    if (!draft) return;
    kept.current = await getDraft(...draft);
    const stored = readJson<Draft>(kept.current);
    if (!open.current) return;
    unread.current = stored ? attachmentsOf(stored) : [];
    if (!stored) return;
    restore({ title: stored.title ?? '', content: stored.content ?? '' });
    loadAttachments(stored);
  });

  useEffect(() => {
    open.current = true;
    load();
    return () => {
      open.current = false;
    };
  }, [load]);

  /** What stands there, as the shell keeps it: nothing, if it isn't worth that. */
  function read() {
    const { is_need_alert, draft_attachments } = getSaveDraftAttachments(items());
    const attachments = [...(unread.current ?? []), ...draft_attachments];
    const counts = texts.content || (titleCounts && texts.title) || attachments.length;
    return { is_need_alert, text: counts ? JSON.stringify({ ...texts, attachments }) : '' };
  }
  const keep = useStable(() => {
    if (!draft || !open.current || !unread.current) return;
    const { text } = read();
    if (text !== kept.current) saveDraft(...draft, text);
    kept.current = text;
  });
  useEffect(() => {
    const timer = setInterval(keep, REST);
    return () => clearInterval(timer);
  }, [keep]);

  /** Leaves nothing behind, unless it is told what. */
  const end = (text = '') => {
    open.current = false;
    if (draft) saveDraft(...draft, text);
    removeLocalAttachments(items());
  };
  const endAsked = useOneAtATime(async () => {
    if (!(await sendingEnds())) return; // what was sent is no draft, and what was refused stays
    if (!draft || !unread.current) return goBack();

    const { is_need_alert, text } = read();
    const leaveWith = (text: string) => () => {
      end(text);
      goBack();
    };
    if (is_need_alert) {
      qxAlert('有媒体文件上传未完成，此次编辑保留？', [
        { text: '保留已上传', onPress: leaveWith(text) },
        { text: '继续等待', style: 'cancel' },
        { text: '不保留', onPress: leaveWith('') },
      ]);
    } else if (text) {
      chooseAction({ 保存草稿并退出: leaveWith(text), 不保存: leaveWith('') });
    } else {
      leaveWith('')();
    }
  });
  const leave = () => {
    if (!sender().isEnding) return endAsked();
    keep();
    goBack();
  };
  return { leave, end };
}

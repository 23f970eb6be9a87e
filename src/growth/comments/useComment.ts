import { use } from 'react';
import { Layers } from '../../app/ModalHost';
import { openRecordAudioView } from '../../app/NativeUtils/files';
import { AliyunOSSModule } from '../../app/NativeUtils/modules';
import { useIsHere } from '../../app/navigation';
import { useModal } from '../../app/useModal';
import { ask } from '../../common/ask';
import { requestPermissionAlert } from '../../common/CommonUtils/requestPermissionAlert';
import type { CommentContent } from '../CommentApi';
import { CommonCommentModal } from './CommonCommentModal';

interface Comment {
  placeholder: string;
  /** What is commented on. A text that isn't sent waits under it, for as long as the screen exists. */
  draftKey: string;
  send: (comment: CommentContent) => Promise<unknown>;
}

/** By screen: what is begun in a row of a list outlasts the row, which ends once it is out of sight. */
const allDrafts = new WeakMap<object, Map<string, string>>();

/** Lets the user comment: in a text, with a picture or by voice. */
export function useComment() {
  const openModal = useModal();
  const screen = use(Layers);
  const isHere = useIsHere();
  return async ({ placeholder, draftKey, send }: Comment) => {
    const drafts = allDrafts.get(screen) ?? new Map<string, string>();
    allDrafts.set(screen, drafts);
    const wish = await openModal(CommonCommentModal, {
      placeholder,
      draft: drafts.get(draftKey),
      onType: (text) => drafts.set(draftKey, text),
      send,
    });
    if (wish === 'record') await sendRecording(send, isHere);
  };
}

/** A recording that doesn't get through can be sent again. */
async function sendRecording(send: Comment['send'], isHere: () => boolean) {
  const why = 'Tovrel需要访问您的录音机,用于录音并上传';
  if (!(await requestPermissionAlert(['android.permission.RECORD_AUDIO'], 'audio', why))) return;
  const recording = await openRecordAudioView();
  let audio = '';
  do {
    try {
      audio ||= (await AliyunOSSModule.asyncUploadWithAudioFile(recording)).objectKey;
      await send({ attachments: [{ audio, duration: recording.duration }] });
      return;
    } catch {
      // The question says so.
    }
  } while (isHere() && (await ask('录音发送失败，是否重新发送？')));
}

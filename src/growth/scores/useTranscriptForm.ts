import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { toast } from '../../app/NativeUtils/feedback';
import { useModal } from '../../app/useModal';
import type { AttachmentsEditor } from '../../common/attachments/AttachmentsEditor';
import { getParamsAttachments } from '../../common/attachments/getParamsAttachments';
import { removeLocalAttachments } from '../../common/attachments/removeLocalAttachments';
import type { WrittenTranscript } from '../MomentsAndTranscriptsApi';
import { SelectScoreCategoryModal } from './SelectScoreCategoryModal';
import type { Transcript } from './Transcript';
import { useSelectScore } from './useSelectScore';

/** What a form of scores begins with. A link may bring the full mark as text. */
export interface GivenTranscript
  extends Partial<Omit<Transcript, 'id' | 'student_score' | 'total_score'>> {
  total_score?: number | string;
}

const fullMark = (total?: number | string) => Math.floor(Number(total)) || 100;

/** As a form sends it. What is empty is left out. */
export const writtenIn = ({
  title = '',
  total_score,
  org_only_visible = false,
  score_category: category,
  content,
  attachments = [],
}: GivenTranscript): WrittenTranscript => ({
  title,
  total_score: fullMark(total_score),
  org_only_visible,
  ...(category?.id && { score_category_id: category.id }),
  ...(content && { content }),
  ...(attachments.length > 0 && { attachments: getParamsAttachments(attachments) }),
});

export type TranscriptForm = ReturnType<typeof useTranscriptForm>;

/** What forms of scores have in common, for one student or a lesson. Drawn by `TranscriptFields`. */
export function useTranscriptForm(given: GivenTranscript) {
  const openModal = useModal();
  const selectScore = useSelectScore();
  const editor = useRef<AttachmentsEditor>(null);
  const [title, setTitle] = useState(given.title ?? '');
  const [category, setCategory] = useState(given.score_category ?? {});
  const [total_score, setTotal] = useState(fullMark(given.total_score));
  const [content, setContent] = useState(given.content ?? '');
  const [org_only_visible, setOrgOnly] = useState(given.org_only_visible ?? false);
  const { attachments = [] } = given;
  const items = () => editor.current?.getAttachments() ?? attachments;

  return {
    editor,
    attachments,
    title,
    setTitle,
    category,
    total_score,
    content,
    setContent,
    org_only_visible,
    setOrgOnly,
    /** Each category has a full mark of its own. */
    async selectCategory() {
      const chosen = await openModal(SelectScoreCategoryModal, { current: category });
      if (!chosen) return;
      setCategory(chosen);
      setTotal(fullMark(chosen.total_score));
    },
    async selectTotal() {
      const chosen = await selectScore(total_score);
      if (chosen) setTotal(fullMark(chosen));
    },
    /** Nothing, and a word to the user, as long as it can't be sent. */
    written() {
      Keyboard.dismiss();
      if (!getParamsAttachments(items())) return;
      if (!title) return toast('请输入成绩名称');
      const about = { title, total_score, org_only_visible, score_category: category, content };
      return writtenIn({ ...about, attachments: items() });
    },
    /** Once it has been sent, the copies on the phone are of no use. */
    clear: () => removeLocalAttachments(items()),
    isChanged: () =>
      title !== (given.title ?? '') ||
      content !== (given.content ?? '') ||
      items().length !== attachments.length,
  };
}

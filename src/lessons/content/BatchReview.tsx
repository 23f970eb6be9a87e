/*
 * Collects a shared review and additions for single students, then sends them in one request.
 * Texts live in state, while attachments stay inside their editors and are read through a map of
 * refs when the form is sent. Sending reads the editors first, then makes the request, hands the
 * attachments to `removeLocalAttachments` and leaves the page last.
 */
import { useRef, useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { tell } from '../../common/ask';
import type { AttachmentsEditor } from '../../common/attachments/AttachmentsEditor';
import { CommonEditAttachmentsView } from '../../common/attachments/CommonEditAttachmentsView';
import { getParamsAttachments } from '../../common/attachments/getParamsAttachments';
import { removeLocalAttachments } from '../../common/attachments/removeLocalAttachments';
import { AddRow } from '../../common/controls/AddRow';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { ReviewText } from '../../growth/ai_review/ReviewText';
import type { NamedStudent } from '../../students/Student';
import { requestBatchReview } from '../LessonApi/reviews';
import { BatchReviewSelectStudentModal } from './BatchReviewSelectStudentModal';
import { OwnReview } from './OwnReview';

interface Props {
  lesson_id?: number;
  students?: NamedStudent[];
}

const PLACEHOLDER = '学员课堂表现怎么样？有没有进步';
/**
 * The key of the shared review's editor. It lies among the student ids in the same map, so it must
 * stay a number that no student has.
 */
const COMMON = 0;

/** One review for several students of a lesson, with something of their own for some of them. */
export default function BatchReview({ lesson_id = 0, students = [] }: Props) {
  const goBack = useGoBack();
  const openModal = useModal();
  const [content, setContent] = useState('');
  /** Who gets something of their own, in the order of adding. */
  const [supplemented, setSupplemented] = useState<NamedStudent[]>([]);
  /** By student. A text outlives its card, and shows again in the next one. */
  const [texts, setTexts] = useState<Record<number, string>>({});
  /** Those of the attachments, by student. */
  const editors = useRef(new Map<number, AttachmentsEditor>());
  // React calls the returned function when the editor goes away, so a removed card leaves no
  // editor behind in the map. A render that passes a new ref function runs this cleanup too, and
  // then sets the entry again.
  const keepEditor = (id: number) => (editor: AttachmentsEditor | null) => {
    if (editor) editors.current.set(id, editor);
    return () => void editors.current.delete(id);
  };
  // Without a mounted editor this is an empty list, not an error.
  const itemsOf = (id: number) => editors.current.get(id)?.getAttachments() ?? [];

  async function supplement() {
    // A student gets one card at most, as those who have one are not offered again: of three
    // students with one card among them, two are left to pick from.
    const others = students.filter(({ id }) => !supplemented.some((one) => one.id === id));
    if (!others.length) return toast('暂无更多可单独补充的学员');
    const student = await openModal(BatchReviewSelectStudentModal, { students: others });
    if (student) setSupplemented([...supplemented, student]);
  }

  const submit = useSubmit(async () => {
    const attachments = getParamsAttachments(itemsOf(COMMON));
    // A falsy result stops the send before any request is made. An empty list is truthy and
    // passes.
    if (!attachments) return;
    const appends = [];
    // Goes by the cards and not by `texts`, which may still hold the text of a removed card. One
    // card whose attachments give no list stops the whole send.
    for (const { id } of supplemented) {
      const own = getParamsAttachments(itemsOf(id));
      if (!own) return;
      appends.push({ student_id: id, content: texts[id] ?? '', attachments: own });
    }
    // Empty parts are left out of the request altogether: when a length is 0, `0 && {…}` spreads a
    // 0, which adds no key.
    const { reviewed = [] } = await requestBatchReview({
      lesson_id,
      ...(students.length && { student_ids: students.map(({ id }) => id) }),
      ...(content && { content }),
      ...(attachments.length && { attachments }),
      ...(appends.length && { appends }),
    });
    // Comes after the request: if that throws, this isn't reached and the attachments are left as
    // they were for another try.
    for (const { getAttachments } of editors.current.values()) {
      removeLocalAttachments(getAttachments());
    }
    // The reply names those who had a review already. The page waits for this message before it
    // closes.
    if (reviewed.length) {
      const names = reviewed.map(({ name }) => name).join('、');
      await tell(`${names}已有点评`, { message: '原有点评保持不变，其他学员已点评' });
    }
    goBack();
  });

  return (
    <Page dropsTyped right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <FormNote>批量点评：{students.map(({ name }) => name).join('、')}</FormNote>
        <ReviewText
          scene="batch_review"
          contextId={lesson_id}
          placeholder={PLACEHOLDER}
          value={content}
          onChange={setContent}
        >
          <CommonEditAttachmentsView
            ref={keepEditor(COMMON)}
            supportSelectTypes={['image', 'video', 'audio']}
          />
        </ReviewText>
        <Rows>
          <AddRow title="单独补充" onPress={supplement} />
        </Rows>
        {supplemented.map((student) => (
          <OwnReview
            key={student.id}
            name={student.name}
            placeholder={PLACEHOLDER}
            value={texts[student.id] ?? ''}
            onChange={(text) => setTexts((old) => ({ ...old, [student.id]: text }))}
            onDelete={() => setSupplemented((old) => old.filter(({ id }) => id !== student.id))}
          >
            <CommonEditAttachmentsView
              ref={keepEditor(student.id)}
              supportSelectTypes={['image', 'video', 'audio']}
            />
          </OwnReview>
        ))}
      </Scroll>
    </Page>
  );
}

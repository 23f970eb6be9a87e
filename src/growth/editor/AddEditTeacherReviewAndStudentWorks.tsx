/*
 * Writes or edits either a teacher's review of one student or a work that belongs to several, and
 * which of the two it is decides the title, the checks and the ids that are sent. The text, the
 * owners and the visibility are state here, while the attachments are held by the editor and
 * reached through its ref. A new entry has a draft, an edited one has none. Submitting runs the
 * checks, looks up the review's id, builds the body and sends it. The draft ends and the page
 * closes only after that has succeeded.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LOADING } from '../../app/api';
import { emit } from '../../app/events';
import { space } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { ask } from '../../common/ask';
import type { AttachmentsEditor } from '../../common/attachments/AttachmentsEditor';
import {
  audioType,
  CommonEditAttachmentsView,
  imageType,
  videoType,
} from '../../common/attachments/CommonEditAttachmentsView';
import { getParamsAttachments } from '../../common/attachments/getParamsAttachments';
import { useDraft } from '../../common/attachments/useDraft';
import { ActionChip } from '../../common/controls/ActionChip';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { keepTheirs } from '../../common/form/keepTheirs';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import type { NamedStudent } from '../../students/Student';
import { ReviewText } from '../ai_review/ReviewText';
import type { MomentItem, MomentType } from '../MomentItem';
import { getDetail, requestUpdateDetail } from '../TeacherReviewAndStudentWorksApi';
import { useInsertion } from './useInsertion';
import { useReviewId } from './useReviewId';

interface Props {
  /** A work, unless it is a review. */
  type?: MomentType;
  /**
   * Left out of the body that is sent when it is missing or 0.
   */
  lesson_id?: number;
  /** Who is reviewed. */
  student_id?: number;
  student_name?: string;
  /** Whom a new work is opened for. */
  students?: NamedStudent[];
  /** What is edited. */
  edit_params?: Pick<MomentItem, 'id' | 'content' | 'attachments' | 'visual_range'>;
}

/**
 * Brings an entry into the shape that is sent. An empty text and an empty list are dropped, while
 * the visibility stays: { content: '', attachments: [] } becomes { visual_range: 'org' }. The
 * submit uses it for what was written, what the form opened with and what is there now, so that
 * the three can be compared field by field.
 */
const fieldsOf = ({
  content,
  attachments = [],
  visual_range = 'org',
}: Omit<NonNullable<Props['edit_params']>, 'id'>) => ({
  visual_range,
  ...(content && { content }),
  ...(attachments.length > 0 && { attachments: getParamsAttachments(attachments) }),
});

/** Writes what a teacher says of a student in a lesson, or puts up what students have made there. */
export default function AddEditTeacherReviewAndStudentWorks({
  type = 'student_works',
  lesson_id = 0,
  student_id = 0,
  student_name = '',
  students = [],
  edit_params,
}: Props) {
  const isReview = type === 'teacher_review';
  const id = edit_params?.id;
  // Only a new work asks for owners and sends them. An existing one is addressed by its id.
  const isNewWork = !isReview && !id;
  const navigation = useNavigation();
  const goBack = useGoBack();
  const editor = useRef<AttachmentsEditor>(null);
  const [content, setContent] = useState(edit_params?.content ?? '');
  // Starts as the students the page was opened for and is replaced as a whole by the picker.
  const [owners, setOwners] = useState(students);
  const [visual_range, setRange] = useState(edit_params?.visual_range ?? 'org');
  const sendOnce = useSendOnce(
    isNewWork ? { done: '作品可能已上传', seen: '学员作品' } : undefined,
  );
  const findId = useReviewId({ lesson_id, student_id }, id);
  const { field, insert } = useInsertion(content, setContent);

  /** A work is kept for whom it was begun: its pictures must not reach others. */
  const subject = isReview ? student_id : (students[0]?.id ?? 0);
  // A work begun for student 7 in lesson 12 is kept under ['student_works', 12, 7]. That holds
  // after other owners were picked too, because subject reads students and not owners. While
  // editing there is no key, and the page gets no leave handler either.
  const draft: [string, number, number] | undefined = edit_params
    ? undefined
    : [type, lesson_id, subject];
  const { leave, end } = useDraft({
    draft,
    texts: { content },
    // A draft without a text empties the field.
    restore: (texts) => setContent(texts.content ?? ''),
    editor,
  });

  // Called by the history page with the chosen review. Once the user agrees, text and attachments
  // are both replaced, so a past review without pictures removes those added here.
  async function copy(past: MomentItem) {
    if (!(await ask('复制后将覆盖当前输入的内容，是否确定覆盖?'))) return;
    setContent(past.content ?? '');
    editor.current?.forceReplaceAttachments(past.attachments ?? []);
  }

  // The checks come before any request, and each one that fails leaves the form as it is. A review
  // needs a text or an attachment, a work needs an attachment, and a new work needs an owner as
  // well.
  const submit = useSubmit(async () => {
    const items = editor.current?.getAttachments() ?? [];
    const attachments = getParamsAttachments(items);
    // An empty list is truthy and goes on to the checks below. Only a missing result stops here.
    if (!attachments) return;
    if (isReview && !content && !attachments.length) return toast('点评内容不能为空');
    if (!isReview && !attachments.length) return toast('请选择视频或图片进行上传');
    if (isNewWork && !owners.length) return toast('请选择归属学员');

    // On a first attempt at a new review this is undefined, and review_id is left out. On a later
    // attempt findId fetches the review in place and takes its id if its text equals the one tried
    // last. It also remembers the content as tried, so it is called once per submit and after the
    // checks.
    const review_id = isReview && (await findId(content));
    // Each spread adds its ids only where they apply. A new work for students 7 and 8 in lesson 12
    // gets lesson_id 12 and student_ids [7, 8]; editing work 5 there gives lesson_id 12 and
    // student_works_id 5.
    const written = {
      ...fieldsOf({ content, attachments: items, visual_range }),
      ...(lesson_id && { lesson_id }),
      ...(isReview && { student_id, ...(review_id && { review_id }) }),
      ...(isNewWork && { student_ids: owners.map(({ id }) => id) }),
      ...(!isReview && id && { student_works_id: id }),
    };
    // For an edited entry the current state is fetched, and keepTheirs gets what was written, what
    // the form opened with and what is there now. A new entry has nothing to compare with and goes
    // as written.
    const complete = async () => {
      if (!edit_params) return written;
      const place = isReview ? { lesson_id, student_id } : { student_works_id: id };
      // The reply holds the entry under the name of its type. If it has none, the state the form
      // opened with stands in, so nothing counts as changed by others.
      const { [type]: now = edit_params } = await getDetail(type, place, LOADING);
      return keepTheirs(written, fieldsOf(edit_params), fieldsOf(now));
    };
    const isSent = await sendOnce(written, (sent) => requestUpdateDetail(isReview, sent), complete);
    // Stops before the draft is ended and the page is left, so what was written can be submitted
    // again.
    if (!isSent) return;
    if (isReview) emit('refresh_teacher_review_list');
    end();
    goBack();
  });

  // Stays empty without a name, so that the title doesn't end in empty brackets.
  const named = student_name && `「${student_name}」`;
  const title = isReview
    ? `${edit_params ? '编辑' : ''}点评${named}`
    : edit_params
      ? '编辑学生作品'
      : '作品上传';
  return (
    <Page
      dropsTyped
      title={title}
      onBack={draft && leave}
      right={<HeaderButton title="提交" onPress={submit} />}
    >
      <Scroll>
        <ReviewText
          scene={isReview ? 'review' : 'work_upload'}
          contextId={lesson_id}
          studentId={isReview ? student_id : owners[0]?.id}
          placeholder="学员课堂表现怎么样？有没有进步"
          aiPlaceholder="写下几个关键词，AI 可帮你润色"
          value={content}
          onChange={setContent}
          {...field}
          above={
            isReview && (
              <View style={styles.helps}>
                <ActionChip quiet title="插入名字" onPress={() => insert(student_name)} />
                <ActionChip
                  quiet
                  title="使用以前内容"
                  onPress={() =>
                    jumpPage(navigation, 'history_teacher_review_list', { selectHistory: copy })
                  }
                />
              </View>
            )
          }
        >
          <CommonEditAttachmentsView
            ref={editor}
            attachments={edit_params?.attachments}
            supportSelectTypes={[imageType, videoType, audioType]}
            is_mount_picture
            ref_type={type}
          />
        </ReviewText>
        <Rows>
          {isNewWork && (
            <PickedRow
              label="所属学员"
              value={owners.map(({ name }) => name).join()}
              placeholder="选择学员"
              onPress={() =>
                jumpPage(navigation, 'select_owner_student_list', {
                  lesson_id,
                  selectStudents: owners,
                  selectStudentFinish: setOwners,
                })
              }
            />
          )}
          <SwitchRow
            label="公开到机构主页"
            isOn={visual_range === 'all'}
            onChange={(isOn) => setRange(isOn ? 'all' : 'org')}
          />
        </Rows>
      </Scroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  helps: { paddingTop: 16, paddingHorizontal: space.inside, gap: 8, flexDirection: 'row' },
});

/*
 * Edits the topic, text and attachments of a lesson's content, and keeps a draft while the lesson
 * has no content yet. Topic and text are state here; the attachments live in their editor and are
 * read through a ref. An earlier content that arrives as `selectHistory` can replace all three,
 * after a question. Sending loads the content as it is stored now, merges it with what was
 * written, and then ends the draft and leaves.
 */
import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LOADING } from '../../app/api';
import { space } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import type { PageName } from '../../app/pageTable';
import { useStable } from '../../app/useStable';
import { ask } from '../../common/ask';
import type { AttachmentsEditor } from '../../common/attachments/AttachmentsEditor';
import { CommonEditAttachmentsView } from '../../common/attachments/CommonEditAttachmentsView';
import { getParamsAttachments } from '../../common/attachments/getParamsAttachments';
import { useDraft } from '../../common/attachments/useDraft';
import { ActionChip } from '../../common/controls/ActionChip';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { keepTheirs } from '../../common/form/keepTheirs';
import { LongText } from '../../common/form/LongText';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import { useCourseResources } from '../../resources/course_resources/useCourseResources';
import {
  getLessonContentDetail,
  type PastContent,
  requestEditLessonContent,
  type TeachContent,
} from '../LessonApi/content';

interface Props {
  lesson_id?: number;
  /** Left out for a lesson without one: what is written then is kept as a draft. */
  teach_content?: Partial<TeachContent>;
  /** An earlier content that has been picked to begin with. */
  selectHistory?: PastContent;
}

/**
 * Brings what was written, what the page began with and what is stored now into one shape, so that
 * `keepTheirs` gets three of a kind. Missing texts become empty ones.
 */
const fieldsOf = ({ topic = '', content = '', attachments = [] }: Partial<TeachContent>) => ({
  topic,
  content,
  ...(attachments.length > 0 && { attachments: getParamsAttachments(attachments) }),
});

/** Writes what is taught in a lesson. */
export default function EditLessonContent({
  lesson_id = 0,
  teach_content = {},
  selectHistory,
}: Props) {
  const navigation = useNavigation();
  // Handed to the history page as `backPageName`, so that a pick there finds its way back to this
  // page.
  const { name } = useRoute();
  const goBack = useGoBack();
  const editor = useRef<AttachmentsEditor>(null);
  const [title, setTitle] = useState(teach_content.topic ?? '');
  const [content, setContent] = useState(teach_content.content ?? '');
  const [send_wechat_notify, setNotify] = useState(false);
  const clickSelectCourseResource = useCourseResources(editor);

  // Content with an id is stored already and gets no draft, and then the page gets no `onBack`
  // either. The lesson's id is part of the draft's key, which keeps the drafts of two lessons
  // apart.
  const draft = teach_content.id ? undefined : (['teach_content', lesson_id, 0] as const);
  const { leave, end } = useDraft({
    draft: draft && [...draft],
    texts: { title, content },
    restore(texts) {
      setTitle(texts.title ?? '');
      setContent(texts.content ?? '');
    },
    editor,
    titleCounts: true,
  });

  // Replaces and doesn't merge: an earlier content without a topic empties the topic field. The
  // effect below depends on this function, so it has to stay the same one between renders; a new
  // one each time would bring up the question again with every letter typed.
  const copy = useStable(async (past: PastContent) => {
    if (!(await ask('复制后将覆盖当前输入的内容，是否确定覆盖?'))) return;
    setTitle(past.topic ?? '');
    setContent(past.content ?? '');
    editor.current?.forceReplaceAttachments(past.attachments ?? []);
  });
  // Runs when the page opens with a pick, and again once `selectHistory` is another object.
  useEffect(() => {
    if (selectHistory) copy(selectHistory);
  }, [selectHistory, copy]);

  const submit = useSubmit(async () => {
    // The text may be empty, the topic may not.
    if (!title) return toast('请输入课节名称');
    const items = editor.current?.getAttachments() ?? [];
    // A falsy result stops the send here; `fieldsOf` then works out the same list again for the
    // request.
    if (!getParamsAttachments(items)) return;
    const written = fieldsOf({ topic: title, content, attachments: items });
    // Loaded right before sending, because the stored content may have changed while this page was
    // open. Without `teach_content` in the reply the merge goes on with empty fields.
    const { teach_content: now = {} } = await getLessonContentDetail({ lesson_id }, LOADING);
    const whole = keepTheirs(written, fieldsOf(teach_content), fieldsOf(now));
    await requestEditLessonContent({ ...whole, lesson_id, send_wechat_notify });
    // Ends the draft only after the request has gone through; if that throws, the draft is kept
    // and the page stays open.
    end();
    goBack();
  });

  return (
    <Page dropsTyped onBack={draft && leave} right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <LongText
          placeholder="输入本课节上课内容或者备注(学生可见)"
          value={content}
          onChange={setContent}
          above={
            <>
              <View style={styles.past}>
                <ActionChip
                  quiet
                  title="使用以前内容"
                  onPress={() =>
                    jumpPage(navigation, 'history_lesson_content_list', {
                      backPageName: name as PageName,
                    })
                  }
                />
              </View>
              <FieldRow
                label="课节名"
                placeholder="输入课节名称"
                maxLength={40}
                value={title}
                onChange={setTitle}
              />
            </>
          }
        >
          <CommonEditAttachmentsView
            ref={editor}
            attachments={teach_content.attachments}
            supportSelectTypes={['image', 'video', 'audio', 'course_resource']}
            clickSelectCourseResource={clickSelectCourseResource}
          />
        </LongText>
        <Rows>
          <SwitchRow label="是否通知" isOn={send_wechat_notify} onChange={setNotify} />
        </Rows>
      </Scroll>
    </Page>
  );
}

const styles = StyleSheet.create({
  past: { paddingTop: 16, paddingHorizontal: space.inside, flexDirection: 'row' },
});

import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import type { AttachmentItem } from '../../common/attachments/AttachmentItem';
import type { AttachmentsEditor } from '../../common/attachments/AttachmentsEditor';
import { CommonEditAttachmentsView } from '../../common/attachments/CommonEditAttachmentsView';
import { getParamsAttachments } from '../../common/attachments/getParamsAttachments';
import { removeLocalAttachments } from '../../common/attachments/removeLocalAttachments';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { FormNote } from '../../common/form/FormNote';
import { LongText } from '../../common/form/LongText';
import { NumberRow } from '../../common/form/NumberRow';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useLeaveForm } from '../../common/form/useLeaveForm';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import {
  getTranscriptsStudentList,
  requestBatchCreateTranscripts,
  requestBatchEditTranscripts,
  type ScoreRow,
} from '../../growth/MomentsAndTranscriptsApi';
import type { ScoreCategory } from '../../growth/scores/ScoreCategory';
import { SelectScoreCategoryModal } from '../../growth/scores/SelectScoreCategoryModal';
import { useSelectScore } from '../../growth/scores/useSelectScore';

interface Props {
  lesson_id?: number;
  /** The transcript that is changed, with what stands in it; a new one has none. */
  transcript_id?: number;
  title?: string;
  score_category?: Partial<ScoreCategory>;
  total_score?: number | string;
  content?: string;
  attachments?: AttachmentItem[];
  org_only_visible?: boolean;
}

const USUAL = '100';

/** Writes the scores of a lesson's students. */
export default function BatchStudentScoreUpload({
  lesson_id = 0,
  transcript_id = 0,
  attachments = [],
  ...given
}: Props) {
  const goBack = useGoBack();
  const openModal = useModal();
  const selectScore = useSelectScore();
  const editor = useRef<AttachmentsEditor>(null);
  const [title, setTitle] = useState(given.title ?? '');
  const [category, setCategory] = useState(given.score_category ?? {});
  const [total, setTotal] = useState(String(given.total_score || USUAL));
  const [typed, setTyped] = useState<Record<number, string>>({});
  const [content, setContent] = useState(given.content ?? '');
  const [org_only_visible, setOrgOnly] = useState(given.org_only_visible ?? false);
  const reply = useLoad(() =>
    getTranscriptsStudentList({
      lesson_id,
      ...(transcript_id && { transcripts_id: transcript_id }),
    }),
  );

  const total_score = Math.floor(Number(total));
  const scoreOf = ({ id, score }: ScoreRow) => typed[id] ?? String(score ?? '');

  async function selectCategory() {
    const chosen = await openModal(SelectScoreCategoryModal, { current: category });
    if (!chosen) return;
    setCategory(chosen);
    setTotal(String(chosen.total_score || USUAL));
  }
  async function selectTotal() {
    const chosen = await selectScore(total);
    if (chosen) setTotal(String(chosen));
  }

  const submit = useSubmit(async () => {
    Keyboard.dismiss();
    const items = editor.current?.getAttachments() ?? [];
    const sent = getParamsAttachments(items);
    if (!sent) return;
    if (!title) return toast('请输入成绩名称');
    const scored = (reply.data?.student_list ?? []).filter((row) => scoreOf(row));
    if (!scored.length) return toast('学员成绩不可全部为空');
    const above = scored.find((row) => Number(scoreOf(row)) > total_score);
    if (above) return toast(`${above.name}的成绩超过总分${total_score}`);

    const params = {
      lesson_id,
      title,
      student_score: scored.map((row) => ({ student: row.id, score: Number(scoreOf(row)) })),
      total_score,
      org_only_visible,
      ...(category.id && { score_category_id: category.id }),
      ...(content && { content }),
      ...(sent.length && { attachments: sent }),
    };
    await (transcript_id
      ? requestBatchEditTranscripts({ ...params, transcript_id })
      : requestBatchCreateTranscripts(params));
    removeLocalAttachments(items);
    goBack();
  });

  const leave = useLeaveForm(() => {
    const items = editor.current?.getAttachments() ?? attachments;
    return (
      Object.keys(typed).length > 0 ||
      title !== (given.title ?? '') ||
      content !== (given.content ?? '') ||
      items.length !== attachments.length
    );
  });

  return (
    <Page right={<HeaderButton title="提交" onPress={submit} />} onBack={leave}>
      <Loaded {...reply}>
        {({ class_name = '', student_list = [] }) => (
          <Scroll>
            <FormNote>{class_name}</FormNote>
            <Rows>
              <FieldRow label="成绩名称" placeholder="输入名称" value={title} onChange={setTitle} />
              <PickedRow
                label="成绩考核"
                value={category.title}
                placeholder="选择成绩考核"
                onPress={selectCategory}
              />
              <PickedRow label="总分" value={total} onPress={selectTotal} />
            </Rows>
            <FormNote>学员成绩</FormNote>
            <Rows>
              {student_list.map((row) => (
                <NumberRow
                  key={row.id}
                  label={row.name}
                  placeholder="输入分数"
                  places={2}
                  max={total_score}
                  value={scoreOf(row)}
                  onChange={(score) => setTyped((old) => ({ ...old, [row.id]: score }))}
                />
              ))}
            </Rows>
            <LongText placeholder="成绩点评" value={content} onChange={setContent}>
              <CommonEditAttachmentsView
                ref={editor}
                attachments={attachments}
                supportSelectTypes={['image']}
              />
            </LongText>
            <Rows>
              <SwitchRow label="仅机构可见" isOn={org_only_visible} onChange={setOrgOnly} />
            </Rows>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

/*
 * Holds the form for marking a homework, new or edited, and sends it. Words and score live in
 * state, while the attachments live in the editor behind a ref and are read when needed. On submit
 * the input is checked, then `complete` fetches the present state from the server and settles what
 * to do if someone else has marked the homework, and only then is the request sent. Drawings made
 * in a native window come back through an event and are inserted into the editor.
 */
import { useEffect, useRef, useState } from 'react';
import { LOADING } from '../../app/api';
import { emit, useEvent } from '../../app/events';
import { toast } from '../../app/NativeUtils/feedback';
import { readJson } from '../../app/NativeUtils/Json';
import { pushNative } from '../../app/NativeUtils/windows';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useStable } from '../../app/useStable';
import { useAppWindow } from '../../app/WindowParams';
import { ask } from '../../common/ask';
import type { AttachmentItem } from '../../common/attachments/AttachmentItem';
import type { AttachmentsEditor } from '../../common/attachments/AttachmentsEditor';
import { CommonEditAttachmentsView } from '../../common/attachments/CommonEditAttachmentsView';
import { getParamsAttachments } from '../../common/attachments/getParamsAttachments';
import { removeLocalAttachments } from '../../common/attachments/removeLocalAttachments';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { keepTheirs } from '../../common/form/keepTheirs';
import { Scroll } from '../../common/form/Scroll';
import { useLeaveForm } from '../../common/form/useLeaveForm';
import { useSubmit } from '../../common/form/useSubmit';
import { ReviewText } from '../../growth/ai_review/ReviewText';
import type { AssignmentType } from '../Assignment';
import {
  type CorrectionParams,
  getHomeworkDetail,
  requestHomeworkCorrection,
} from '../HomeworkApi';
import type { HomeworkScoreRule } from '../HomeworkScoreRule';
import type { HomeworkCorrection } from '../HomeworkSubmission';
import { ScoreRow } from './ScoreRow';

/** Android's shell hands lists over as text. */
type Listed<Item> = Item[] | string;
/**
 * Arrays pass through, text is parsed as JSON, and a missing value or a parse that yields nothing
 * ends as an empty list.
 */
const listOf = <Item,>(given: Listed<Item> = []) =>
  typeof given === 'string' ? (readJson<Item[]>(given) ?? []) : given;

interface Props {
  homework_id?: number;
  /** The pictures of the homework, to draw on. */
  images?: Listed<AttachmentItem>;
  assignment_type?: AssignmentType;
  /**
   * Decides which rule goes with the score: levels for "level", the full score for the others.
   */
  score_type?: HomeworkScoreRule['score_type'];
  /** The names of the levels, as JSON. */
  level_range?: string;
  full_score?: number | string;
  /** What is changed, with its score. */
  correction?: HomeworkCorrection;
  score?: string;
  /** What has been drawn already, where that was what the teacher began with. */
  waitUploadImages?: Listed<Partial<AttachmentItem>>;
}

/** What a score means. */
const SCORE = ['score', 'score_type', 'full_score', 'level_range'] as const;

/**
 * Builds the part of a request that says something, leaving out empty words, attachments and
 * score. A numeric score is normalised, so "08" is sent as "8". Both the form and the corrections
 * from the server go through here, which gives `keepTheirs` values of one shape to compare.
 */
const sentOf = ({
  content,
  attachments = [],
  display_value: score,
  score_type,
  full_score,
  level_range,
}: HomeworkCorrection): Omit<CorrectionParams, 'homework_id'> => ({
  ...(content && { content }),
  ...(attachments.length > 0 && { attachments: getParamsAttachments(attachments) }),
  ...(score && {
    score: score_type === 'score' ? String(Number(score)) : score,
    score_type,
    ...(score_type === 'level' ? { level_range } : { full_score }),
  }),
});

/** Marks a homework: with a score, in words, by drawing on it or speaking to its student. */
export default function CorrectionHomework({
  homework_id = 0,
  assignment_type,
  score_type = '',
  correction = {},
  waitUploadImages,
  ...given
}: Props) {
  const goBack = useGoBack();
  const { vcIdentifier } = useAppWindow();
  const editor = useRef<AttachmentsEditor>(null);
  const [score, setScore] = useState(given.score ?? '');
  // A full score that is missing, zero or not a number falls back to 100.
  const [total, setTotal] = useState(Number(given.full_score) || 100);
  const [content, setContent] = useState(correction.content ?? '');
  // Without pictures there is nothing to draw on, so the editor is not offered the "correction"
  // type.
  const images = listOf(given.images);
  // Arrives as JSON text: `["A","B"]` becomes two levels.
  const levels = listOf(given.level_range as Listed<string>);

  // Does nothing while the editor is not mounted.
  const insert = useStable((drawn?: Listed<Partial<AttachmentItem>>) =>
    editor.current?.insertImages(listOf(drawn)),
  );
  const start = useStable(() => insert(waitUploadImages));
  // Refs are attached before effects run, so the editor is there to take the pictures that the
  // page was opened with.
  useEffect(start, [start]);
  // The event carries the pictures either bare or under `images`.
  useEvent('refreshCorrectionHomeworkImages', (drawn) =>
    insert('images' in drawn ? drawn.images : drawn),
  );
  // The pictures cross to the native window as JSON text.
  const draw = () =>
    pushNative(vcIdentifier, {
      nativeName: 'edit_correction_homework_images',
      homework_id,
      images: JSON.stringify(images),
      is_need_return: true,
    });

  /** What this page has tried to send: it may have arrived, though its reply got lost. */
  const sent = useRef<string>(undefined);
  /** A colleague may have marked it meanwhile, or changed what is edited here. */
  async function complete(written: ReturnType<typeof sentOf>) {
    // Asked again right before sending, as the correction this page was opened with may be out of
    // date.
    const { correction: theirs = {} } = await getHomeworkDetail({ homework_id }, LOADING);
    // Nobody has marked it, so what was written goes out unchanged.
    if (!theirs.id) return written;
    // When editing, three versions meet: what is written now, what the editing began with, and
    // what the server has. `SCORE` names the fields that belong together as one score.
    if (correction.id) return keepTheirs(written, sentOf(correction), sentOf(theirs), SCORE);
    // A new marking finds one on the server already. If its words equal those of an earlier
    // attempt from here, it counts as that attempt and no question is asked. Before the first
    // attempt `sent` is undefined, which never equals a text.
    if ((theirs.content ?? '') === sent.current) return written;
    const name = theirs.user?.name || '其他老师';
    const isWanted = await ask(`${name}已批改此作业，是否覆盖？`, { destructive: true });
    // Refusing gives undefined, and `submit` stops with the form still open.
    return isWanted ? written : undefined;
  }

  const submit = useSubmit(async () => {
    const items = editor.current?.getAttachments() ?? [];
    const attachments = getParamsAttachments(items);
    // Without a usable result nothing is sent; an empty list is truthy and goes on to the next
    // check.
    if (!attachments) return;
    // A score alone is not enough: there must be words or an attachment.
    if (!content && !attachments.length) return toast('批改内容不能为空');
    // With a total of 100, a score of 100 passes and 101 is turned down. Levels are not compared.
    if (score_type === 'score' && Number(score) > total) return toast(`评分超过总分${total}`);

    const rule = { score_type, full_score: total, level_range: levels };
    const whole = await complete(
      sentOf({ content, attachments: items, display_value: score, ...rule }),
    );
    if (!whole) return;
    // Set before the request, because it is needed exactly when the request fails or its reply is
    // lost.
    sent.current = content;
    await requestHomeworkCorrection({ homework_id, ...whole });
    // Reached after the request has succeeded, so a failed attempt keeps its attachments for the
    // next one.
    removeLocalAttachments(items);
    if (waitUploadImages) emit('refreshHomeworkDetail'); // its page lies in another window
    goBack();
  });

  // Tells whether anything differs from what the form began with. While the editor is not there,
  // the original attachments stand in for it and count as unchanged.
  const leave = useLeaveForm(() => {
    const { attachments = [] } = correction;
    return (
      content !== (correction.content ?? '') ||
      score !== (given.score ?? '') ||
      (editor.current?.getAttachments() ?? attachments).length !== attachments.length
    );
  });

  return (
    <Page onBack={leave} right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <ScoreRow
          score_type={score_type}
          levels={levels}
          score={score}
          onChange={setScore}
          total={total}
          onTotal={setTotal}
        />
        <ReviewText
          scene="homework"
          contextId={homework_id}
          placeholder="输入文字批改内容"
          aiPlaceholder="写下几个关键词，AI 可帮你润色"
          value={content}
          onChange={setContent}
        >
          <CommonEditAttachmentsView
            ref={editor}
            attachments={correction.attachments}
            supportSelectTypes={[
              ...(images.length ? (['correction'] as const) : []),
              'image',
              ...(assignment_type === 'practice' ? [] : (['video', 'audio'] as const)),
            ]}
            didCorrection={draw}
          />
        </ReviewText>
      </Scroll>
    </Page>
  );
}

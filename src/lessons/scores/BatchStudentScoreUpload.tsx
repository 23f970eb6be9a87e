/*
 * Edits the scores of a lesson's students together with the name, total and comment of their
 * transcript. The loaded rows stay untouched, and typed texts are laid over them by student id.
 * Submitting checks the form first, then the scores, and either creates a transcript or changes
 * the given one; for a change it first reads what the server holds by then, so that both can be
 * brought together.
 */
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { keepTheirs } from '../../common/form/keepTheirs';
import { NumberRow } from '../../common/form/NumberRow';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useLeaveForm } from '../../common/form/useLeaveForm';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import {
  getTranscripts,
  getTranscriptsStudentList,
  requestBatchCreateTranscripts,
  requestBatchEditTranscripts,
  type ScoreRow,
} from '../../growth/MomentsAndTranscriptsApi';
import { TranscriptComment, TranscriptNames } from '../../growth/scores/TranscriptFields';
import {
  type GivenTranscript,
  useTranscriptForm,
  writtenIn,
} from '../../growth/scores/useTranscriptForm';

interface Props extends GivenTranscript {
  lesson_id?: number;
  /** The transcript that is changed, with what stands in it; a new one has none. */
  transcript_id?: number;
}

/** By the student's id. */
type Scores = Partial<Record<number, number>>;
/**
 * Rows with ids 7 and 9 and scores 95 and 80 become { 7: 95, 9: 80 }, so that versions of the list
 * can be compared by student.
 */
const scoresOf = (rows: Pick<ScoreRow, 'id' | 'score'>[]): Scores =>
  Object.fromEntries(rows.map(({ id, score }) => [id, score]));
/**
 * Object keys are texts, hence the Number around the id. Students without a score are left out,
 * while a score of 0 stays.
 */
const listed = (scores: Scores) =>
  Object.entries(scores).flatMap(([id, score]) =>
    score === undefined ? [] : [{ student: Number(id), score }],
  );

/** Writes the scores of a lesson's students. */
export default function BatchStudentScoreUpload({
  lesson_id = 0,
  transcript_id = 0,
  ...given
}: Props) {
  const goBack = useGoBack();
  const form = useTranscriptForm(given);
  const { total_score } = form;
  // Raw text for the fields that were touched. An empty text means that the score was cleared,
  // which differs from having no entry.
  const [typed, setTyped] = useState<Record<number, string>>({});
  // The transcript id is added only when it isn't 0, so a new transcript asks for the students
  // alone.
  const reply = useLoad(
    () =>
      getTranscriptsStudentList({
        lesson_id,
        ...(transcript_id && { transcripts_id: transcript_id }),
      }),
    { again: false },
  );
  // Uses ?? so that a cleared field stays empty instead of falling back to the loaded score.
  const scoreOf = ({ id, score }: ScoreRow) => typed[id] ?? String(score ?? '');

  const submit = useSubmit(async () => {
    const written = form.written();
    if (!written) return;
    const { student_list = [] } = reply.data ?? {};
    // Filters by text, not by number: "0" counts as a score, an empty field doesn't.
    const scored = student_list.filter(scoreOf);
    if (!scored.length) return toast('学员成绩不可全部为空');
    // Needed although each field has a maximum, because the total can be lowered after typing: 30
    // fits a total of 100 but not one of 20.
    const above = scored.find((row) => Number(scoreOf(row)) > total_score);
    if (above) return toast(`${above.name}的成绩超过总分${total_score}`);

    const scores = scoresOf(scored.map((row) => ({ id: row.id, score: Number(scoreOf(row)) })));
    if (transcript_id) {
      const transcripts_id = transcript_id;
      // Reads the transcript and its scores again right before saving, as others may have changed
      // them since the page was opened.
      const [{ transcripts: now = given }, { student_list: rows = [] }] = await Promise.all([
        getTranscripts({ transcripts_id }, LOADING),
        getTranscriptsStudentList({ lesson_id, transcripts_id }),
      ]);
      // keepTheirs gets three versions each time: what is entered here, what the page started
      // from, and what the server holds now. Passing them in another order would mix up whose
      // change is whose.
      await requestBatchEditTranscripts({
        ...keepTheirs(written, writtenIn(given), writtenIn(now)),
        student_score: listed(keepTheirs(scores, scoresOf(student_list), scoresOf(rows))),
        lesson_id,
        transcript_id,
      });
    } else {
      await requestBatchCreateTranscripts({ ...written, lesson_id, student_score: listed(scores) });
    }
    // Reached only after the request has succeeded; if it throws, the page stays open with
    // everything typed.
    form.clear();
    goBack();
  });
  // Any touched field counts, even one typed back to its old value, as its key stays in typed.
  const leave = useLeaveForm(() => Object.keys(typed).length > 0 || form.isChanged());

  return (
    <Page right={<HeaderButton title="提交" onPress={submit} />} onBack={leave}>
      <Loaded {...reply}>
        {({ class_name = '', student_list = [] }) => (
          <Scroll>
            <FormNote>{class_name}</FormNote>
            <Rows>
              <TranscriptNames form={form} />
              <PickedRow label="总分" value={`${total_score}分`} onPress={form.selectTotal} />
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
            <TranscriptComment form={form} />
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

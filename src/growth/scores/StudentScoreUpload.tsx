/*
 * Records one student's score, or changes it when the transcript passed in has an id.
 * useTranscriptForm holds the names, the full mark and the comment, while the score is kept here
 * as typed text. On submit both are joined and checked, then sent as a new transcript or merged
 * with the stored one through keepTheirs.
 */
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { keepTheirs } from '../../common/form/keepTheirs';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import {
  getTranscripts,
  requestSingleCreateTranscripts,
  requestSingleEditTranscripts,
} from '../MomentsAndTranscriptsApi';
import { ScoreField } from './ScoreField';
import type { Transcript } from './Transcript';
import { TranscriptComment, TranscriptNames } from './TranscriptFields';
import { useTranscriptForm, writtenIn } from './useTranscriptForm';

interface Props {
  /** Whose score a new one is. */
  student_id?: number;
  /** The one to change. */
  transcripts?: Partial<Transcript>;
}

/**
 * Lifts the score out of the first student entry, so that the old and the stored transcript have
 * the same flat shape as what is sent.
 */
const fieldsOf = (one: Partial<Transcript>) => ({
  ...writtenIn(one),
  score: one.student_score?.[0]?.score ?? 0,
});

/** Writes down a score of one student. */
export default function StudentScoreUpload({ student_id = 0, transcripts = {} }: Props) {
  const { id: transcript_id, student_score: [given] = [] } = transcripts;
  const goBack = useGoBack();
  const form = useTranscriptForm(transcripts);
  // Kept as text: no score gives an empty field and a score of 0 gives "0", so submit can tell
  // nothing typed from a zero.
  const [typed, setTyped] = useState(`${given?.score ?? ''}`);

  const submit = useSubmit(async () => {
    const written = form.written();
    if (!written) return;
    if (!typed) return toast('请输入成绩');
    const score = Number(typed);
    // The full mark can be lowered after typing, so the limit is checked again here: 95 typed and
    // a total changed to 90 is refused, while 90 passes.
    if (score > form.total_score) return toast(`成绩超过总分${form.total_score}`);

    // An edit takes the student from the transcript's own entry; the student_id prop serves only a
    // new one.
    if (transcript_id) {
      const params = { transcripts_id: transcript_id };
      const { transcripts: now = transcripts } = await getTranscripts(params, LOADING);
      const sent = { ...written, score };
      await requestSingleEditTranscripts({
        ...keepTheirs(sent, fieldsOf(transcripts), fieldsOf(now), ['score', 'total_score']),
        student_id: given?.student.id ?? 0,
        transcript_id,
      });
    } else await requestSingleCreateTranscripts({ ...written, score, student_id });
    // The form is cleared only once the request has succeeded; one that throws leaves everything
    // as typed.
    form.clear();
    goBack();
  });

  return (
    <Page dropsTyped right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <Rows>
          <TranscriptNames form={form} />
          <ScoreField
            label="成绩"
            score={typed}
            onChange={setTyped}
            total={form.total_score}
            selectTotal={form.selectTotal}
          />
        </Rows>
        <TranscriptComment form={form} />
      </Scroll>
    </Page>
  );
}

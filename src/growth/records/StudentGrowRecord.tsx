/*
 * Shows a student's growth archive through MomentList, paged by time. The cursor for the next page
 * is made here, from the create_time of the last entry received.
 */
import { Page } from '../../app/Page';
import { stopAudio } from '../../app/SoundManager';
import { useCursorList } from '../../common/list/usePagedList';
import { isMoment, momentKey } from '../MomentItem';
import { getStudentGrowRecordList } from '../MomentsAndTranscriptsApi';
import { MomentList } from '../moment/MomentList';

/** What the school has said of a student, and what they have made. Parents can read it, too. */
export default function StudentGrowRecord({ student_id = 0 }: { student_id?: number }) {
  const list = useCursorList({
    async load({ next_cursor, cpp }, loading) {
      if (!next_cursor) stopAudio();
      // The first load sends 0. After a page ending at create_time 5000, the next one sends 5000.
      const params = { student_id, cpp, cursor: Number(next_cursor ?? 0) };
      const reply = await getStudentGrowRecordList(params, loading);
      const last = reply.student_moments?.at(-1);
      // The last entry is taken before filtering, so entries that isMoment turns away still move
      // the cursor. An empty page leaves it undefined.
      return { ...reply, next_cursor: last && String(last.create_time) };
    },
    all: ({ student_moments = [] }) => student_moments,
    rows: ({ student_moments = [] }) => student_moments.filter(isMoment),
    id: momentKey,
  });
  return (
    <Page>
      <MomentList {...list} is_grow_record />
    </Page>
  );
}

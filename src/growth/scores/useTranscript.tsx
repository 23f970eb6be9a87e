/*
 * Loads one transcript by its id and gives a page what it needs to draw it, including the menu for
 * editing and deleting.
 */
import { useGoBack } from '../../app/navigation';
import { useSubmit } from '../../common/form/useSubmit';
import { useLoad } from '../../common/load/useLoad';
import { getTranscripts, requestDeleteTranscripts } from '../MomentsAndTranscriptsApi';
import { RecordMenu } from '../RecordMenu';
import type { Transcript } from './Transcript';

export interface TranscriptProps {
  transcript_id?: number;
}

/** A transcript on a page of its own, with the menu that changes or deletes it. */
export function useTranscript(
  { transcript_id = 0 }: TranscriptProps,
  edit: (transcript: Transcript) => void,
) {
  const goBack = useGoBack();
  const { data, latest, ...loaded } = useLoad(
    (loading) => getTranscripts({ transcripts_id: transcript_id }, loading),
    { of: 'transcripts' },
  );
  // Going back waits for the request, so a deletion that fails leaves the page open.
  const remove = useSubmit(async () => {
    await requestDeleteTranscripts({ transcripts_id: transcript_id });
    goBack();
  });
  // Editing starts from a record asked for anew; when none comes, the form isn't opened.
  async function change() {
    const fresh = await latest();
    if (fresh) edit(fresh.transcripts);
  }
  // Before the data is there, both are undefined and no menu is made.
  const { transcripts, menu } = data ?? {};
  return {
    ...loaded,
    data: transcripts,
    menu: transcripts && <RecordMenu menu={menu} edit={change} remove={remove} />,
  };
}

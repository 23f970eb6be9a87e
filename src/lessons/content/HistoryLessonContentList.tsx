import type { Loading, Paging } from '../../app/api';
import type { PageName } from '../../app/pageTable';
import { PastList } from '../../common/list/PastList';
import { getLessonContentListByUser } from '../LessonApi/content';
import { PastContentRow } from './PastContentRow';

const load = async (params: Paging & { kw?: string }, loading?: Loading) =>
  (await getLessonContentListByUser(params, loading)).teach_contents ?? [];

/** What the user has written for lessons before. What is picked goes to the page `backPageName`. */
export default function HistoryLessonContentList({ backPageName }: { backPageName: PageName }) {
  return (
    <PastList
      load={load}
      size={40}
      row={PastContentRow}
      search="搜索之前上课内容"
      backPageName={backPageName}
    />
  );
}

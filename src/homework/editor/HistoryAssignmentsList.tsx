/*
 * Lets the user search earlier assignments by giving the shared `PastList` a loader and a row.
 */
import type { Loading, Paging } from '../../app/api';
import type { PageName } from '../../app/pageTable';
import { PastList } from '../../common/list/PastList';
import { PastContentRow } from '../../lessons/content/PastContentRow';
import { getAssignmentsByUser, type PastAssignment } from '../AssignmentsApi';

/**
 * A reply without `assignments` counts as an empty result, so the list gets an array either way.
 */
const load = async (params: Paging & { kw?: string }, loading?: Loading) =>
  (await getAssignmentsByUser(params, loading)).assignments ?? [];

/**
 * The title is copied to `topic`, so that an assignment fits the row made for lesson content.
 */
const PastRow = ({ item, isFound }: { item: PastAssignment; isFound?: boolean }) => (
  <PastContentRow item={{ ...item, topic: item.title }} isFound={isFound} />
);

/** What the user has set before. What is picked goes to the page `backPageName`. */
export default function HistoryAssignmentsList({ backPageName }: { backPageName: PageName }) {
  return (
    <PastList
      load={load}
      size={5}
      row={PastRow}
      search="搜索之前作业内容"
      backPageName={backPageName}
    />
  );
}

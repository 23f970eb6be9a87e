/*
 * Lists assignments as a whole, one row for each, with filters above and a search over them.
 * `usePagedList` asks for pages with the chosen filters turned into parameters, and its `first`
 * reply says which filters the bar may offer. The search draws its results with the same cell, id
 * and `open` as the list, so both lead to the same detail page.
 */
import { useNavigation } from '@react-navigation/native';
import Plus from 'lucide-react-native/icons/plus';
import Search from 'lucide-react-native/icons/search';
import { useEvent } from '../../app/events';
import { IconButton } from '../../app/IconButton';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import { getAssignmentsList, getAssignmentsSearch, type ListedAssignment } from '../AssignmentsApi';
import { useAddAssignment } from '../useAddAssignment';
import { AssignmentCell } from './AssignmentCell';
import { TaskFilterBar } from './TaskFilterBar';
import { type ChosenFilters, paramsOf } from './TaskFilters';

/**
 * Shared by the list and the search, which both hold `ListedAssignment` rows.
 */
const idOf = ({ id }: ListedAssignment) => id;

/** All that has been set, each assignment once. */
export default function AssignmentsManageList() {
  const navigation = useNavigation();
  const assignments = usePagedList({
    query: {} as ChosenFilters,
    // Paging and filters are merged into one request; a filter that isn't set adds no parameter.
    load: (paging, loading, filters) =>
      getAssignmentsList({ ...paging, ...paramsOf(filters) }, loading),
    // A reply without `assignments` counts as an empty page.
    rows: ({ assignments = [] }) => assignments,
    id: idOf,
    // No instance id goes along, unlike in the day by day list: a row here stands for all days of
    // its assignment.
    open: ({ id }) => jumpPage(navigation, 'assignment_detail', { assignment_id: id }),
  });
  const { first, query, reload } = assignments;
  // Reloading with `{}` also takes back the filters, so that a newly set assignment can't be
  // hidden by them.
  useEvent('refresh_assignments_list', () => void reload({}, false));
  const add = useAddAssignment({});
  const search = useSearch(async (kw) =>
    kw ? ((await getAssignmentsSearch({ kw })).list ?? []) : [],
  );

  return (
    <Page
      right={
        <>
          <IconButton icon={Search} label="搜索作业" onPress={search.show} />
          <IconButton icon={Plus} label="新增作业" onPress={add} />
        </>
      }
    >
      <TaskFilterBar
        offered={first?.filter_condition}
        filters={query}
        onChange={(filters) => reload(filters)}
        dateTitle="上课日期"
      />
      <PagedList {...assignments} row={AssignmentCell} empty="暂无数据" />
      <CommonSearchView
        {...search}
        placeholder="搜索作业"
        row={AssignmentCell}
        id={idOf}
        open={assignments.open}
      />
    </Page>
  );
}

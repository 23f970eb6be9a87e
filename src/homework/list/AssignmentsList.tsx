/*
 * Shows homework tasks grouped by day, either for everything the user may see or, when opened from
 * a class, for that class alone. `useCursorMonths` loads the pages and hands them to `PagedList`;
 * its `first` reply also supplies the tasks still to come, the filters on offer and the rights to
 * add. Changing a filter goes through `reload`, which starts a new query. Searching runs beside
 * this with its own paging, and rows from both end in the same `open`.
 */
import { useNavigation } from '@react-navigation/native';
import Plus from 'lucide-react-native/icons/plus';
import Search from 'lucide-react-native/icons/search';
import { useEvent } from '../../app/events';
import { IconButton } from '../../app/IconButton';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { FloatingButton } from '../../common/controls/FloatingButton';
import { PagedList } from '../../common/list/PagedList';
import { useCursorMonths } from '../../common/list/usePagedList';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import { getAssignmentsListNew, getAssignmentsSearch, type TaskRow } from '../AssignmentsApi';
import type { ClassTarget } from '../editor/AssignmentTarget';
import { useAddAssignment } from '../useAddAssignment';
import { TaskCell } from './TaskCell';
import { TaskFilterBar } from './TaskFilterBar';
import { type ChosenFilters, paramsOf } from './TaskFilters';
import { TasksToCome } from './TasksToCome';

interface Props {
  /** "class_detail" shows the tasks of one class only. */
  from?: string;
  classes?: ClassTarget;
}

/**
 * A search result keeps the instance id beside the assignment instead of a whole
 * `assignment_instance`, so `TaskCell` draws it without a day while `open` still knows which
 * instance to show.
 */
type Found = Pick<TaskRow, 'assignment'> & { instance_id: number };

/** Day by day what students have to do, and how many have done it. */
export default function AssignmentsList({ from, classes: given }: Props) {
  const navigation = useNavigation();
  // A class passed without `from` being "class_detail" is ignored, and the full list with filters
  // and search appears.
  const classes = from === 'class_detail' ? given : undefined;
  const open = (assignment_id: number, assignment_instance_id: number) =>
    jumpPage(navigation, 'assignment_detail', { assignment_id, assignment_instance_id });

  const tasks = useCursorMonths({
    query: {} as ChosenFilters,
    async load(page, loading, filters) {
      // The class takes the place of the filters here: in a class the filter bar is not drawn, so
      // the two are not combined.
      const narrowed = classes ? { class_ids: `${classes.class_id}` } : paramsOf(filters);
      const reply = await getAssignmentsListNew({ ...page, ...narrowed }, loading);
      const { list = [] } = reply;
      return {
        ...reply,
        periods: list.map(({ date, datas }) => ({ period_str: date, list: datas })),
      };
    },
    // The instance identifies a row, not the assignment, because one assignment can stand under
    // several days.
    id: ({ assignment_instance }: TaskRow) => assignment_instance.id,
    open: (row) => open(row.assignment.id, row.assignment_instance.id),
  });
  const { first, query, reload } = tasks;
  const { not_start_assignments: coming = [], view_config, filter_condition } = first ?? {};
  /** A new one must not be hidden by filters. */
  useEvent('refresh_assignments_list', ({ assignment_instance_id }) => {
    // An event that names an instance leaves this list as it is; one without an id reloads it with
    // no filters.
    if (!assignment_instance_id) reload({}, false);
  });
  // In a class the button waits for the first reply, since `read_only` is unknown until then.
  // Outside a class it is there at once.
  const canAdd = !classes || (first && !first.read_only);
  const add = useAddAssignment({ classes }, view_config?.can_add_practice);

  const search = useSearch(
    async (kw, paging): Promise<Found[]> => {
      // An empty keyword sends no request and gives an empty list.
      const { list = [] } = kw ? await getAssignmentsSearch({ kw, ...paging }) : {};
      return list.map((one) => ({ assignment: one, instance_id: one.assignment_instance.id }));
    },
    { paged: true },
  );

  return (
    <Page right={!classes && <IconButton icon={Search} label="搜索作业" onPress={search.show} />}>
      {!classes && (
        <TaskFilterBar
          offered={filter_condition}
          filters={query}
          onChange={(filters) => reload(filters)}
          dateTitle="日期"
        />
      )}
      <PagedList
        {...tasks}
        row={TaskCell}
        top={coming.length ? <TasksToCome tasks={coming} /> : undefined}
        empty={coming.length ? undefined : '暂无数据'}
        floating
      />
      {canAdd && <FloatingButton icon={Plus} title="新增作业" onPress={add} />}
      <CommonSearchView
        {...search}
        placeholder="搜索作业"
        row={TaskCell}
        id={({ assignment }) => assignment.id}
        open={({ assignment, instance_id }) => open(assignment.id, instance_id)}
      />
    </Page>
  );
}

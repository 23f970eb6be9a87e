import type { ReactNode } from 'react';
import { usePagedList } from '../common/list/usePagedList';
import { CommonBottomSheet } from '../common/sheet/CommonBottomSheet';
import { useCloseOn } from '../common/sheet/useModalData';
import {
  type ForFilter,
  getAllClassesForAssignmentList,
  getAllClassesList,
  getSearchClassesOpen,
} from './ClassApi';
import type { SchoolClass } from './SchoolClass';

export interface ClassSheetProps {
  /** Only the classes that can receive an assignment. */
  type?: 'assignment';
  /** They narrow a list, which may show classes that the user can't change. */
  filters?: boolean;
  /** Classes that are not offered. */
  hidden_ids?: number[];
}
interface Props extends ClassSheetProps {
  renderItem: (row: SchoolClass) => ReactNode;
  children?: ReactNode;
}

/** What every class picker is made of: the org's classes page by page, and a search. */
export function ClassSheet({ type, filters, hidden_ids = [], renderItem, children }: Props) {
  const load = type === 'assignment' ? getAllClassesForAssignmentList : getAllClassesList;
  const purpose: ForFilter = filters ? { for_filter: 1 } : {};
  const { first, groups, error, ...growing } = usePagedList({
    load: (paging, loading) => load({ ...paging, ...purpose }, loading),
    rows: ({ classes }) => classes ?? [],
    id: (row) => row.id,
  });
  useCloseOn(error);
  if (!first) return null;

  const offered = (rows: SchoolClass[] = []) => rows.filter(({ id }) => !hidden_ids.includes(id));
  return (
    <CommonBottomSheet
      {...growing}
      title="选择班级"
      dataSource={offered(groups[0]?.list)}
      renderItem={renderItem}
      searchPlacehold="搜索班级"
      searchRefresh={async (kw) =>
        offered((await getSearchClassesOpen({ kw, ...purpose })).classes)
      }
    >
      {children}
    </CommonBottomSheet>
  );
}

/*
 * Lists the deleted cards of one plan page by page, drawn by the shared RenewPlanItemCell. The
 * list hook keeps rows and paging; the component adds only the plan's id and where a tap leads.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { PagedList } from '../../common/list/PagedList';
import { useCursorList } from '../../common/list/usePagedList';
import { RenewPlanItemCell, TEXT_AT } from '../manage/RenewPlanItemCell';
import { idOf, type RenewPlanItem } from '../RenewPlan';
import { getRenewPlanDeletedItems } from '../RenewPlanApi';

/** Cards that were taken out of a plan. Their own pages put them back. */
export default function RenewManageDeletedItems({ renew_plan_id = 0 }: { renew_plan_id?: number }) {
  const navigation = useNavigation();
  const list = useCursorList({
    size: 10,
    // The plan's id comes after the spread, so nothing in the cursor can replace it.
    load: (cursor, loading) => getRenewPlanDeletedItems({ ...cursor, renew_plan_id }, loading),
    rows: ({ items = [] }) => items,
    id: idOf,
    open: (item: RenewPlanItem) =>
      jumpPage(navigation, 'renew_plan_item_detail', { renew_plan_item_id: idOf(item) }),
  });
  return (
    <Page>
      <PagedList {...list} row={RenewPlanItemCell} textAt={TEXT_AT} empty="暂无数据" />
    </Page>
  );
}

/*
 * Shows a renewal plan's cards under three tabs by result, with search, filters and the actions
 * for the whole plan. A single Query object describes what is on screen; tabs, filters and
 * switching plans each reload the list with a new one. The loader turns it into request
 * parameters, and the first reply supplies the plan, the counts, the filter options and the
 * permitted actions. If no plan was asked for, the server's pick is remembered for that Query
 * object, so later pages stay with the same plan.
 */
import { useNavigation } from '@react-navigation/native';
import { isEmptyObject, mapValues, pickBy } from 'es-toolkit';
import CalendarCheck from 'lucide-react-native/icons/calendar-check';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Settings from 'lucide-react-native/icons/settings';
import Users from 'lucide-react-native/icons/users';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Loading } from '../../app/api';
import { useEvent } from '../../app/events';
import { IconButton } from '../../app/IconButton';
import { color } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { useModal } from '../../app/useModal';
import { ask } from '../../common/ask';
import { actionsIn, chooseAction } from '../../common/choose';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { Tabs } from '../../common/controls/Tabs';
import { TitleMenu } from '../../common/controls/TitleMenu';
import { Scroll } from '../../common/form/Scroll';
import { PagedList } from '../../common/list/PagedList';
import { type Cursor, useCursorList } from '../../common/list/usePagedList';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import { CommonShowRightFilterModal } from '../../students/filters/CommonShowRightFilterModal';
import type { Filters, StudentFilterSection } from '../../students/filters/StudentFilterSection';
import { idOf, type RenewPlan, type RenewPlanItem, type RenewStatus } from '../RenewPlan';
import {
  deleteRenewPlan,
  getRenewPlanItemStudentsSearch,
  getRenewPlanItems,
  type PlanMenuKey,
  type RenewPlanItemsPage,
} from '../RenewPlanApi';
import { PlanHeader } from './PlanHeader';
import { FoundItemCell, RenewPlanItemCell, TEXT_AT } from './RenewPlanItemCell';
import { RenewPlanListModal } from './RenewPlanListModal';

interface Query {
  /** Without one the server picks it. */
  renew_plan_id?: number;
  status: RenewStatus;
  /** Ids by the names of the parameters that they are sent in. */
  filters: Filters;
}

/**
 * Serves as the first query and as the base for starting over. Reloads spread it into a new
 * object, because `picked` tells queries apart by identity.
 */
const START: Query = { status: 'waiting', filters: {} };

/**
 * Builds the filter sections from what the first reply offers. The keys double as request
 * parameters, as `load` sends the chosen ids under them.
 */
const sectionsOf = ({
  teachers = [],
  card_types = [],
}: RenewPlanItemsPage['filter_conditions'] = {}) => {
  const optionsOf = (rows: { id: number; name: string }[]) =>
    rows.map(({ id, name }) => ({ name, value: id }));
  const sections: StudentFilterSection[] = [
    { title: '跟进人', type: 'multi_select', key: 'teacher_ids', options: optionsOf(teachers) },
    {
      title: '课卡类型',
      type: 'multi_select',
      key: 'card_type_ids',
      options: optionsOf(card_types),
    },
  ];
  // A section without options is dropped. If both go, the list is empty and the header hides its
  // funnel. The `in` check is there for the type, as some kinds of section may have no options.
  return sections.filter((one) => 'options' in one && one.options.length);
};

/** The cards of a renewal plan: which wait, which were renewed, and who sees to them. */
export default function RenewManage() {
  const navigation = useNavigation();
  const openModal = useModal();
  /** The plans that the server has picked: they stay, also when somebody begins another one. */
  const picked = useRef(new WeakMap<Query, number>()).current;

  async function load(cursor: Cursor, loading: Loading, query: Query) {
    // The first request may go without an id. If the server answers with plan 7, the next page of
    // the same query finds 7 in `picked` and asks for it.
    const renew_plan_id = query.renew_plan_id ?? picked.get(query);
    // Joins the ids for sending: { teacher_ids: [3, 8] } becomes teacher_ids "3,8".
    const ids = mapValues(query.filters as Record<string, number[]>, (chosen) => chosen.join());
    const reply = await getRenewPlanItems(
      { ...cursor, status: query.status, ...(renew_plan_id && { renew_plan_id }), ...ids },
      loading,
    );
    if (reply.renew_plan) picked.set(query, reply.renew_plan.id);
    return reply;
  }
  const list = useCursorList({
    query: START,
    size: 10,
    load,
    rows: ({ items = [] }) => items,
    id: idOf,
    // Also opens the results of the search, which are given list.open below.
    open: (item: RenewPlanItem) =>
      jumpPage(navigation, 'renew_plan_item_detail', { renew_plan_item_id: idOf(item) }),
  });
  const { first, query } = list;
  // The defaults let the flags be read before the first reply, when they all count as off.
  const { renew_plan: plan, view_configs = {}, renew_manager = [] } = first ?? {};

  const search = useSearch(async (kw) => {
    // The search is bound to the plan on screen, so without one it answers with nothing and sends
    // no request.
    if (!plan) return [];
    return (await getRenewPlanItemStudentsSearch({ kw, renew_plan_id: plan.id })).list ?? [];
  });
  // Returns to the waiting tab without filters, on the plan that the event names, or on the
  // server's pick if it names none.
  useEvent('refresh_renew_manage', ({ renew_plan_id }) => list.reload({ ...START, renew_plan_id }));

  const create = () => jumpPage(navigation, 'create_renew_plan');
  async function switchPlan() {
    const chosen = await openModal(RenewPlanListModal);
    // The modal gives 'new', a plan or nothing. Another plan starts without the filters and tab of
    // the one before.
    if (chosen === 'new') create();
    else if (chosen) list.reload({ ...START, renew_plan_id: chosen.id });
  }
  // Pins the plan on screen. A new query object has no entry in `picked`, so without the id a
  // change of tab could land on another plan.
  const change = (changed: Partial<Query>) =>
    list.reload({ ...query, renew_plan_id: plan?.id, ...changed });

  const sections = sectionsOf(first?.filter_conditions);
  async function filter() {
    const chosen = await openModal(CommonShowRightFilterModal, {
      sections,
      filters: query.filters,
    });
    // Emptied sections are removed, so that no empty parameter is sent and counting keys tells
    // whether a filter is set: { teacher_ids: [3], card_type_ids: [] } keeps just teacher_ids.
    if (chosen) change({ filters: pickBy(chosen, (ids) => (ids as number[]).length > 0) });
  }

  // The order of the cases matters: first a reply without a plan, then a plan in which the user
  // follows nobody, then the list. The last case also covers the time before the first reply, when
  // `first` is undefined and the header, tabs and bar are held back.
  return (
    <Page
      title=""
      middle={plan && <TitleMenu name={plan.title} onPress={switchPlan} />}
      right={
        view_configs.show_top_menu && (
          <IconButton
            icon={Settings}
            label="续费设置"
            onPress={() => jumpPage(navigation, 'renew_plan_edit_manager', { renew_manager })}
          />
        )
      }
    >
      {first && !plan ? (
        <Nothing icon={CalendarCheck} text="当前无进行中的续费">
          {view_configs.show_create_renew_plan && <Button title="创建续费计划" onPress={create} />}
        </Nothing>
      ) : plan && !view_configs.have_followed_student_card ? (
        <Nothing icon={Users} text="您在当前续费计划中无跟进学员" />
      ) : (
        <>
          {first && plan && (
            <PlanHeader
              renew_plan_id={plan.id}
              page={first}
              onSearch={search.show}
              isFiltered={Object.keys(query.filters).length > 0}
              onFilter={sections.length ? filter : undefined}
            />
          )}
          <PagedList
            {...list}
            row={RenewPlanItemCell}
            textAt={TEXT_AT}
            pinned={
              first && (
                <View style={styles.tabs}>
                  <Tabs
                    tabs={[
                      { id: 'waiting', name: `待续费(${first.waiting_renew_count ?? 0})` },
                      { id: 'success', name: `续报成功(${first.renew_success_count ?? 0})` },
                      { id: 'fail', name: `续报失败(${first.renew_fail_count ?? 0})` },
                    ]}
                    chosen={query.status}
                    onChange={(status) => change({ status })}
                  />
                </View>
              )
            }
            empty="暂无数据"
          />
          {first && plan && view_configs.show_bottom_menu && (
            <Bar plan={plan} menu={first.bottom_menu} onDeleted={() => list.reload({ ...START })} />
          )}
        </>
      )}
      <CommonSearchView
        {...search}
        placeholder="搜索学员"
        closeBtnText="关闭"
        row={FoundItemCell}
        textAt={TEXT_AT}
        id={idOf}
        open={list.open}
      />
    </Page>
  );
}

/**
 * The children are taken out of the picture's props and drawn below it, which is where the button
 * for creating a plan goes.
 */
const Nothing = ({ children, ...picture }: Parameters<typeof Picture>[0]) => (
  <Scroll>
    <Card>
      <Picture {...picture} />
      {children}
    </Card>
  </Scroll>
);

interface BarProps {
  plan: RenewPlan;
  menu: RenewPlanItemsPage['bottom_menu'];
  /**
   * RenewManage reloads here with a copy of START. START itself may still be tied in `picked` to
   * the plan just deleted, while a copy lets the server pick afresh.
   */
  onDeleted: () => void;
}

/** What can be done with a whole plan. */
function Bar({ plan: { id: renew_plan_id, title }, menu = {}, onDeleted }: BarProps) {
  const navigation = useNavigation();
  // Each part of the menu may be missing, and its button is then left out.
  const { more, student_activity, add_renew_card } = menu;

  async function remove() {
    if (!(await ask('确认删除当前续费计划？'))) return;
    // If this fails, neither the toast nor the reload happens, and the plan stays on screen.
    await deleteRenewPlan({ renew_plan_id });
    toast('已删除');
    onDeleted();
  }
  // Covers each PlanMenuKey, as the type demands; `more` from the reply decides which of them are
  // offered.
  const entries: Record<PlanMenuKey, [name: string, act: () => unknown]> = {
    change_title: [
      '修改计划名',
      () => jumpPage(navigation, 'renew_plan_edit_title', { renew_plan_id, title }),
    ],
    delete: ['删除当前续费计划', remove],
    deleted_renew_plan_item: [
      '已删的待续费',
      () => jumpPage(navigation, 'renew_plan_deleted_items', { renew_plan_id }),
    ],
  };
  const offered = actionsIn(more, entries);
  const openMore = () => chooseAction(offered);

  // An empty selection removes the 更多 button, so it can't open an empty menu.
  return (
    <BottomBar
      actions={isEmptyObject(offered) ? [] : [{ icon: Ellipsis, title: '更多', onPress: openMore }]}
    >
      {student_activity && (
        <Button
          kind="secondary"
          title="跟进记录"
          onPress={() =>
            jumpPage(navigation, 'renew_plan_student_activity_list', { renew_plan_id })
          }
        />
      )}
      {add_renew_card && (
        <Button
          title="添加课卡"
          onPress={() =>
            jumpPage(navigation, 'renew_plan_select_add_student_card', { renew_plan_id })
          }
        />
      )}
    </BottomBar>
  );
}

/**
 * The tabs are pinned over the list, so they need a background of their own to cover rows that
 * scroll beneath.
 */
const styles = StyleSheet.create({
  tabs: { backgroundColor: color.bg },
});

/*
 * Shows one card of a renewal plan with its follow-up records, and lets staff write records, set
 * the result, change the follower or take the card out of the plan. One cursor list feeds
 * everything: its rows are the records, while its first reply also carries the student, the card
 * and the permitted actions. Changes to the item itself go through Bar, which then either reloads
 * that list or leaves the page. A deleted record is instead changed in the list directly.
 */
import { useNavigation } from '@react-navigation/native';
import { isEmptyObject } from 'es-toolkit';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { createContext, use } from 'react';
import { View } from 'react-native';
import { layout } from '../../app/look';
import { jumpPage, useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { stopAudio } from '../../app/SoundManager';
import { useModal } from '../../app/useModal';
import { useStable } from '../../app/useStable';
import { StudentCardCell } from '../../cards/SelectStudentCardListCell/StudentCardCell';
import { ask } from '../../common/ask';
import { actionsIn, chooseAction } from '../../common/choose';
import { Avatar } from '../../common/controls/Avatar';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { PagedList } from '../../common/list/PagedList';
import { useCursorList } from '../../common/list/usePagedList';
import { SectionTitle } from '../../crm/detail/Section';
import { Activities } from '../../growth/Activities';
import { AllRecords } from '../../growth/AllRecords';
import type { ActivityEntry } from '../../growth/LeadsActivity';
import { openActivityMenu } from '../../growth/openActivityMenu';
import { SelectSaffModal } from '../../org/staff/SelectSaffModal';
import type { RenewPlanItem, RenewStatus } from '../RenewPlan';
import {
  getRenewPlanItemDetail,
  type ItemMenuKey,
  type RenewPlanItemDetailInfo,
  requestRenewPlanDeleteActivity,
  updateRenewPlanItem,
} from '../RenewPlanApi';

/**
 * These labels serve as button titles and as keys of the menu of results, so they have to differ
 * from one another.
 */
const RESULTS: Record<RenewStatus, string> = {
  waiting: '待续费',
  success: '续费成功',
  fail: '续费失败',
};

interface Props {
  renew_plan_item_id?: number;
  /** Whose staff can follow it. */
  org_id?: number;
}

/** A card that is to be renewed: what was said about that, and what became of it. */
export default function RenewPlanItemDetail({ renew_plan_item_id = 0, org_id }: Props) {
  const navigation = useNavigation();
  // The query is a plain boolean: whether to show all activity. It starts as false, and the switch
  // beside the section title reloads with the new value.
  const list = useCursorList({
    query: false,
    load(cursor, loading, all) {
      // No cursor means that the list starts from the top, so a recording that is playing is
      // stopped. Loading further pages lets it play on.
      if (!cursor.next_cursor) stopAudio();
      const show_all_activity = all ? '1' : '0';
      return getRenewPlanItemDetail({ renew_plan_item_id, ...cursor, show_all_activity }, loading);
    },
    rows: ({ student_activities = [] }) => student_activities,
    id: ({ activity }: ActivityEntry) => activity.id,
  });
  // The first page doubles as the source of the item's facts; until it arrives, neither they nor
  // the bottom bar are drawn.
  const { first: item, query: all } = list;

  // Without an activity the form is for a new record. Bar gets this wrapped in an arrow function,
  // so that an argument of the press can't be taken for an activity.
  const write = (activity?: ActivityEntry['activity']) =>
    jumpPage(navigation, 'add_or_update_leads_follow_record', {
      is_renew_plan: true,
      renew_plan_item_id,
      activity,
    });
  async function edit(id: number) {
    // Asks the list for the row anew instead of using the entry that the menu was opened on; if
    // none comes back, the form stays closed.
    const entry = await list.latestRow(id);
    if (entry) write(entry.activity);
  }
  async function remove(activity_id: number) {
    if (!(await ask('确定要删除此跟进记录？'))) return;
    await requestRenewPlanDeleteActivity({ activity_id });
    // Runs after the server has deleted the record. The updater gives undefined for that one row,
    // so the loaded pages aren't requested again.
    list.change(activity_id, () => undefined);
  }
  // This goes into a context, where a function with a new identity would make each Record on
  // screen render again; hence useStable.
  const openMenu = useStable((entry: ActivityEntry) =>
    openActivityMenu(entry, {
      edit: () => edit(entry.activity.id),
      delete: () => remove(entry.activity.id),
    }),
  );

  // `open` has to come after the spread to override what the list brings along: records have their
  // own menu and don't open on a press.
  return (
    <Page title="">
      <RecordMenu value={openMenu}>
        <PagedList
          {...list}
          open={undefined}
          row={Record}
          top={
            item && (
              <View style={layout.column}>
                <Facts item={item} />
                <SectionTitle
                  title="跟进记录"
                  right={<AllRecords on={all} onChange={(all) => list.reload(all)} />}
                />
              </View>
            )
          }
          empty="暂无跟进记录"
        />
      </RecordMenu>
      {item?.renew_plan_item && !item.read_only && (
        <Bar
          item={item.renew_plan_item}
          menu={item.more_menu}
          org_id={org_id}
          reload={list.reload}
          write={() => write()}
        />
      )}
    </Page>
  );
}

/**
 * Carries the menu to the rows, which get nothing but their item from PagedList. The default does
 * nothing.
 */
const RecordMenu = createContext<(entry: ActivityEntry) => void>(() => {});
/**
 * Declared outside the page so that its identity lasts between renders and the rows aren't mounted
 * anew. It is a value, so the type Record used elsewhere here is still TypeScript's own.
 */
const Record = ({ item }: { item: ActivityEntry }) => (
  <Activities hideTimeline last data={item} opActivitySheet={use(RecordMenu)} />
);

function Facts({ item }: { item: RenewPlanItemDetailInfo }) {
  const navigation = useNavigation();
  // Any of these may be absent, and its row is then left out.
  const { student, student_card, follow_staff, in_progress_class } = item;
  return (
    <>
      {student_card && (
        <StudentCardCell
          item={student_card}
          onPress={() =>
            jumpPage(navigation, 'student_card_detail', { student_card_id: student_card.id })
          }
        />
      )}
      <Rows>
        {student && (
          <ListRow
            left={<Avatar size={40} uri={student.avatar_uri} />}
            name={student.name}
            heavy
            onPress={() => jumpPage(navigation, 'student_detail', { student_id: student.id })}
          />
        )}
        {!!in_progress_class && <ListRow title="课卡分班" value={in_progress_class} lines={0} />}
        {follow_staff && <ListRow title="跟进人" value={follow_staff.name} />}
      </Rows>
    </>
  );
}

interface BarProps {
  item: RenewPlanItem['renew_plan_item'];
  menu?: ItemMenuKey[];
  org_id?: number;
  reload: () => void;
  write: () => void;
}

function Bar({ item, menu, org_id, reload, write }: BarProps) {
  const goBack = useGoBack();
  const openModal = useModal();
  const { id: renew_plan_item_id, status, deleted } = item;

  async function setResult(result: RenewStatus) {
    await updateRenewPlanItem({ renew_plan_item_id, status: result });
    // Reloading brings the new status back through the props; Bar keeps no copy of its own.
    reload();
  }
  const chooseResult = () => {
    // The current status isn't offered: a waiting item can be set to 续费成功 or 续费失败.
    const others = (Object.keys(RESULTS) as RenewStatus[]).filter((one) => one !== status);
    return chooseAction(
      Object.fromEntries(others.map((one) => [RESULTS[one], () => setResult(one)])),
    );
  };
  async function putBack() {
    if (!(await ask('确定要恢复到当前续费计划中？'))) return;
    await updateRenewPlanItem({ renew_plan_item_id, deleted: false });
    // Restoring and deleting both leave the page, whereas a new result or follower keeps it open
    // and reloads.
    goBack();
  }

  // The type demands an entry for each ItemMenuKey, so a key added there has to be handled here.
  // Which of them are offered depends on the menu in the reply.
  const entries: Record<ItemMenuKey, [name: string, act: () => unknown]> = {
    change_follower: [
      '更换跟进人',
      async () => {
        // Without an org the parameter is left out rather than sent empty.
        const chosen = await openModal(SelectSaffModal, {
          params: { staff_manage: false, ...(org_id && { org_id }) },
        });
        if (!chosen) return;
        // The follower is saved by user_id, the field taken from the chosen staff member.
        await updateRenewPlanItem({ renew_plan_item_id, follower_id: chosen.user_id });
        reload();
      },
    ],
    deleted: [
      '从当前续费计划删除',
      async () => {
        if (!(await ask('确定要从当前续费计划删除？'))) return;
        await updateRenewPlanItem({ renew_plan_item_id, deleted: true });
        goBack();
      },
    ],
  };
  const offered = actionsIn(menu, entries);
  // The destructive entry is named by its label, taken from `entries` so that the two can't drift
  // apart.
  const openMore = () => chooseAction(offered, { destructive: entries.deleted[0] });

  // With nothing on offer the 更多 button disappears. A deleted item has a single button that
  // restores it, and its result can't be changed until then.
  return (
    <BottomBar
      actions={isEmptyObject(offered) ? [] : [{ icon: Ellipsis, title: '更多', onPress: openMore }]}
    >
      {deleted ? (
        <Button
          kind="delete"
          title={RESULTS[status]}
          note="（已从待续费删除,点击恢复）"
          onPress={putBack}
        />
      ) : (
        <>
          <Button
            kind="secondary"
            icon={ChevronDown}
            title={RESULTS[status]}
            onPress={chooseResult}
          />
          <Button title="添加跟进记录" onPress={write} />
        </>
      )}
    </BottomBar>
  );
}

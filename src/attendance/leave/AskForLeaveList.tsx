/*
 * Lists the leave requests of the org under two tabs, all and waiting, and lets the user turn the
 * notices about them on or off. The chosen tab is the list's query, so switching tabs reloads it
 * with another status. The first reply also says whether the user is subscribed, and the header
 * button appears only once that reply is there.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { chooseAction } from '../../common/choose';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Tabs } from '../../common/controls/Tabs';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import {
  getAskForLeaveByOrg,
  type OrgLeaves,
  requestAskForLeaveNotifySubscribedUpdate,
} from '../../lessons/AskForLeaveApi';
import type { LeaveRequest } from '../../lessons/LeaveRequest';
import { LeaveRequestCell } from './LeaveRequestCell';

type Status = '' | 'waiting';
const TABS: { id: Status; name: string }[] = [
  { id: '', name: '全部' },
  { id: 'waiting', name: '待处理' },
];

/** What parents ask of the whole org: that students may miss lessons. */
export default function AskForLeaveList() {
  const navigation = useNavigation();
  const list = usePagedList<OrgLeaves, LeaveRequest, Status>({
    query: '',
    size: 40,
    // For the tab of all requests the status is left out of the call altogether, rather than sent
    // empty.
    load: (paging, loading, status) =>
      getAskForLeaveByOrg({ ...paging, ...(status && { status }) }, loading),
    rows: ({ ask_for_leaves = [] }) => ask_for_leaves,
    id: ({ id }) => id,
    open: ({ id }) =>
      jumpPage(navigation, 'ask_for_leave_detail', {
        ask_for_leave_id: id,
        // Puts the request it is given in place of the row with the same id, so an answer on the
        // detail page reaches the list without a reload.
        updateStatus: (request) => list.change(request.id, () => request),
      }),
  });
  const { first, query } = list;

  /** What the user has changed since that reply. */
  const [changed, setChanged] = useState<{ after: OrgLeaves; value: boolean }>();
  // The user's change holds only as long as the reply it was made after is still the first one.
  // When a reload brings another reply, that reply's own value counts again, and the old change
  // needs no clearing.
  const isSubscribed = changed?.after === first ? changed?.value : first?.notify_subscribed;
  async function subscribe(value: boolean) {
    await requestAskForLeaveNotifySubscribedUpdate(value);
    // Reached only after the request has succeeded; if it throws, the button keeps its former
    // title.
    if (first) setChanged({ after: first, value });
  }
  const unsubscribe = () =>
    chooseAction(
      { 不再订阅请假通知: () => subscribe(false), 仍然订阅: () => {} },
      { title: '不再订阅请假，将不再收到请假的通知' },
    );

  return (
    <Page
      right={
        first && (
          <HeaderButton
            plain
            title={isSubscribed ? '已订阅' : '通知订阅'}
            onPress={() => (isSubscribed ? unsubscribe() : subscribe(true))}
          />
        )
      }
    >
      <Tabs
        tabs={TABS}
        chosen={query}
        onChange={(status) => status !== query && list.reload(status)}
      />
      <PagedList
        {...list}
        row={LeaveRequestCell}
        textAt={72}
        empty={query ? '暂无可处理的请假申请' : '暂无请假申请'}
      />
    </Page>
  );
}

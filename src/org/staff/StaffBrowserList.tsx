/*
 * Shows one level of an org, its staff and the orgs below it in one list, and opens the same page
 * again for an org that is tapped. Rows handed over by the level above serve the first load, and
 * later loads ask the server. A tap on a member opens their details or, when somebody is to be
 * picked, reports the member and closes all levels. The callback and the picking mode are passed
 * down from level to level, so the answer can come from any depth.
 */
import { useNavigation } from '@react-navigation/native';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import X from 'lucide-react-native/icons/x';
import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { emit, useEvent } from '../../app/events';
import { IconButton } from '../../app/IconButton';
import { icon, text } from '../../app/look';
import { pushNative } from '../../app/NativeUtils/windows';
import { jumpPage, useGoBack, useLeavePages } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';
import { getOrgStaffList, type StaffList } from '../OrgApi/staff';
import type { StaffedOrg, StaffMember, StaffRow } from '../StaffMember';
import { StaffBrowserRow } from './StaffBrowserRow';

interface Props {
  /** The org whose level is shown. */
  dest_org_id?: number;
  title?: string;
  /** Somebody is to be picked. */
  is_selected?: boolean;
  /** Has whoever is picked. A picker in a window of its own tells by "refresh_select_staff". */
  selectedStaff?: (member: StaffMember) => void;
  /** Where the browsing began. */
  parent_id?: number;
  /** What is known of the level already. */
  items?: StaffRow[];
  total_user_count?: number;
  share_staff?: boolean;
  is_show_close_btn?: boolean;
}

/** Who works in an org and in those under it, level by level. It is also where staff are picked. */
export default function StaffBrowserList({
  dest_org_id = 0,
  title = '',
  is_selected = false,
  selectedStaff,
  parent_id = dest_org_id,
  items = [],
  total_user_count,
  share_staff,
  is_show_close_btn,
}: Props) {
  const navigation = useNavigation();
  const leaveBrowser = useLeavePages('staff_browser');
  const goBack = useGoBack();
  // An empty `items` counts as nothing known, so such a level asks the server at once.
  const known = useRef<StaffList>(
    items.length ? { staffs: items, total_user_count, share_staff } : undefined,
  );

  const list = useWholeList({
    async load(loading): Promise<StaffList> {
      const given = known.current;
      // Cleared at the first use, so that a reload asks the server. Otherwise the rows handed over
      // would come back each time and a new colleague would never appear.
      known.current = undefined;
      if (given) return given;
      // Picking leaves the key out instead of sending false.
      const purpose = is_selected ? {} : { staff_manage: true };
      return getOrgStaffList({ org_id: dest_org_id, ...purpose }, loading);
    },
    rows: ({ staffs = [] }) => staffs,
    // Staff member 5 and org 5 become 5 and -5, so they can't clash in the one list.
    id: ({ type, id }) => (type === 'org' ? -id : id), // both count from 1
    open: (row) => (row.type === 'org' ? openOrg(row) : openMember(row)),
  });
  // Until a load has finished this is an empty object, which keeps the count and the button for
  // new staff off the page.
  const level = list.first ?? {};
  const reload = () => list.reload(undefined, false);
  // Sent by the form for new staff just before it closes, so the list is up to date when the user
  // comes back.
  useEvent('refresh_staff_browser', reload);
  useEvent('staffBrowserListRefresh', reload);

  // `parent_id` stays the org where the browsing began, while `dest_org_id` moves down.
  // `share_staff` is taken from the loaded level and not from this page's own params. The close
  // button is asked for only when picking, as `goBack` would leave just one level.
  const openOrg = ({ id, name, ...org }: StaffedOrg) =>
    jumpPage(navigation, 'staff_browser', {
      parent_id,
      dest_org_id: id,
      title: name,
      items: org.items,
      total_user_count: org.total_user_count,
      share_staff: level.share_staff,
      is_selected,
      is_show_close_btn: is_selected,
      selectedStaff,
    });

  function openMember(member: StaffMember) {
    if (!is_selected) return openDetail(member, parent_id);
    // Exactly one of the two ways is used: the callback if there is one, else the event. Both come
    // before the pages are left.
    if (selectedStaff) selectedStaff(member);
    else emit('refresh_select_staff', member);
    // Leaves all levels at once, so the user lands on the page from which the browser was opened.
    leaveBrowser();
  }

  return (
    <Page
      title={title}
      left={
        is_show_close_btn && (
          <>
            <IconButton icon={ChevronLeft} look={icon.back} label="返回" onPress={goBack} />
            <IconButton icon={X} label="关闭" onPress={leaveBrowser} />
          </>
        )
      }
    >
      <PagedList
        {...list}
        row={StaffBrowserRow}
        textAt={72}
        empty="暂无员工"
        end={
          level.total_user_count ? (
            <Text style={styles.count}>共{level.total_user_count}名</Text>
          ) : undefined
        }
      />
      {level.show_create_staff && !items.length && (
        <BottomBar>
          <Button
            title="新建员工"
            onPress={() =>
              jumpPage(navigation, 'create_staff', { share_staff: level.share_staff, dest_org_id })
            }
          />
        </BottomBar>
      )}
    </Page>
  );
}

/**
 * Opens a native window for the details and not a page of this navigation. The ids travel inside
 * `hybrid_params` as JSON text, with `parent_id` naming the org where the browsing began and not
 * the level on which the member was found.
 */
const openDetail = ({ id }: StaffMember, parent_id: number) =>
  pushNative('', {
    nativeName: 'web_hybrid',
    from: 'staff_browser',
    refer_type: 'staff-details-page',
    title: '员工详情',
    hybrid_params: JSON.stringify({ parent_id, staff_id: id, page_type: 'staff_detail' }),
  });

const styles = StyleSheet.create({
  count: { ...text.caption, paddingTop: 12, textAlign: 'center' },
});

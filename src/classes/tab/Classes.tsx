/*
 * Shows an org's open classes in groups, with header buttons, a search and a link to the closed
 * ones. The grouping hook supplies the load state and the way to change the grouping; the loaded
 * reply is cut into sections for the list, while its flags and counts decide which controls
 * appear. Choosing another grouping reloads the data, and the change of its grouping value scrolls
 * the list to the top. The search is mounted beside the list and opened through a ref.
 */
import CalendarSync from 'lucide-react-native/icons/calendar-sync';
import CalendarX from 'lucide-react-native/icons/calendar-x';
import Plus from 'lucide-react-native/icons/plus';
import Presentation from 'lucide-react-native/icons/presentation';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { IconButton } from '../../app/IconButton';
import { color, layout, space, text } from '../../app/look';
import { pushPage } from '../../app/NativeUtils/windows';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { Text } from '../../app/Text';
import { chooseAction } from '../../common/choose';
import { Arrow } from '../../common/controls/Arrow';
import { Button } from '../../common/controls/Button';
import { CommonBottomShadow } from '../../common/controls/CommonBottomShadow';
import { DownMark } from '../../common/controls/DownMark';
import { SearchButton } from '../../common/controls/SearchButton';
import { List } from '../../common/list/List';
import { ListBottom } from '../../common/list/ListBottom';
import type { ListHandle } from '../../common/list/ListProps';
import { Loaded } from '../../common/load/Loaded';
import { ClassSearch, type ClassSearchHandle } from './ClassSearch';
import { ClassTabRow, entryId, sectionsOf } from './ClassTabRow';
import { groupingName, useClassGroups } from './useClassGroups';

/**
 * Shared by the plus button in the header and the button of the empty list, both of which depend
 * on the same show_plus flag. Each key is the label of a choice and its value runs when that is
 * picked.
 */
const add = () =>
  chooseAction({
    创建集体班: () => pushPage('create_group_class'),
    创建一对一: () => pushPage('create_1v1_class'),
    课程管理: () => pushPage('course'),
  });

/** The home tab about classes: those that are open, by course, teacher or site. */
export default function Classes({ org_id = 0 }: { org_id?: number }) {
  // The search keeps its own state, so the tab merely asks it to show itself. The ref is null
  // until the loaded content is mounted.
  const search = useRef<ClassSearchHandle>(null);
  // Used by the effect below, which also runs before the list exists; the optional call then does
  // nothing.
  const list = useRef<ListHandle>(null);

  // Split so that what remains can be spread into Loaded as it is. The grouping shown may differ
  // from the stored one: with "teacher" stored and only "course" allowed, the data comes back with
  // by set to "course".
  const { chooseGrouping, ...groups } = useClassGroups(org_id);
  // Read here as well, because the header lies outside Loaded. It is undefined before the first
  // reply, so the header starts without buttons.
  const { data } = groups;
  // biome-ignore lint/correctness/useExhaustiveDependencies: other groups begin at their top
  useEffect(() => list.current?.scrollToTop(), [data?.by]);

  // The grouping button needs a real choice: two allowed groupings show it, one or none hides it.
  // A missing closed_count becomes 0 and hides the link.
  return (
    <Page
      title="班级"
      right={
        <>
          {data?.show_ask_for_leave_manage && (
            <IconButton icon={CalendarX} label="请假" onPress={() => pushPage('ask_for_leave')} />
          )}
          {data?.show_makeup_manage && (
            <IconButton icon={CalendarSync} label="补课" onPress={() => pushPage('makeup')} />
          )}
          {data?.show_plus && <IconButton icon={Plus} label="添加" onPress={add} />}
        </>
      }
    >
      <Loaded {...groups}>
        {({ by, group_by_params: allowed = [], closed_count = 0, show_plus, ...reply }) => (
          <>
            <List
              ref={list}
              sections={sectionsOf(reply)}
              id={entryId}
              row={ClassTabRow}
              top={
                <View style={[layout.column, styles.top]}>
                  <View style={styles.search}>
                    <SearchButton title="搜索班级" onPress={() => search.current?.show()} />
                  </View>
                  {allowed.length > 1 && (
                    <CustomButton
                      style={styles.grouping}
                      hitSlop={4}
                      onPress={() => chooseGrouping(allowed)}
                    >
                      <Text style={text.tabName}>{groupingName(by)}</Text>
                      <DownMark />
                    </CustomButton>
                  )}
                </View>
              }
              bottom={
                <>
                  {closed_count > 0 && <ClosedLink count={closed_count} />}
                  <ListBottom />
                </>
              }
              empty={
                <Picture icon={Presentation} text="class_empty_text">
                  {show_plus && (
                    <View style={styles.create}>
                      <Button title="创建班级" onPress={add} />
                    </View>
                  )}
                </Picture>
              }
              refreshing={groups.refreshing}
              onRefresh={groups.pull}
            />
            <CommonBottomShadow bottom={-1} />
            <ClassSearch ref={search} />
          </>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * Rendered for counts above 0 only, so the sentence never has to speak of zero classes.
 */
const ClosedLink = ({ count }: { count: number }) => (
  <CustomButton style={styles.closed} onPress={() => pushPage('closed_class_list')}>
    <Text style={styles.count}>{`你有${count}个已完结班级，`}</Text>
    <Text style={styles.link}>查看已完结班级</Text>
    <Arrow color={color.blue} />
  </CustomButton>
);

const styles = StyleSheet.create({
  top: { paddingHorizontal: space.card, flexDirection: 'row', alignItems: 'center' },
  search: { flex: 1 },
  grouping: {
    height: 36,
    paddingLeft: 16,
    paddingRight: 20,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
  },
  create: { width: 160, marginTop: 16 },
  closed: { height: 56, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  count: { ...text.body, color: color.ink2 },
  link: { ...text.body, color: color.blue },
});

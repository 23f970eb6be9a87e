/*
 * Shows a student's follow-up records as a cursor-paged list, with a menu on the rows to edit or
 * delete. Writing happens on another page and comes back as a refresh_activity_list event: a
 * creation reloads the list, while a change patches its row in place. The menu handler reaches the
 * rows through a context, since the row component stands outside the page and takes only the item.
 */
import { useNavigation } from '@react-navigation/native';
import { createContext, use, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useEvent } from '../../app/events';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { stopAudio } from '../../app/SoundManager';
import { useStable } from '../../app/useStable';
import { ask } from '../../common/ask';
import { AddRow } from '../../common/controls/AddRow';
import { Rows } from '../../common/controls/Rows';
import { PagedList } from '../../common/list/PagedList';
import { useCursorList } from '../../common/list/usePagedList';
import {
  getStudentActivitiesV2,
  requestStudentActivityDelete,
} from '../../students/StudentApi/activities';
import { Activities } from '../Activities';
import type { ActivityEntry } from '../LeadsActivity';
import { openActivityMenu } from '../openActivityMenu';

interface Props {
  student_id?: number;
  /** Only from the student's own page, "student", is something added. */
  type?: string;
}

/** All that was talked about with a student's family. */
export default function StudentActivityList({ student_id = 0, type }: Props) {
  const navigation = useNavigation();
  const [added, setAdded] = useState(0);
  const { change, reload, latestRow, ...list } = useCursorList({
    load(cursor, loading) {
      // Without a cursor the list starts from the top, so audio is stopped; loading a further page
      // lets it play on.
      if (!cursor.next_cursor) stopAudio();
      return getStudentActivitiesV2({ ...cursor, student_id }, loading);
    },
    rows: ({ student_activities = [] }) => student_activities,
    id: ({ activity }: ActivityEntry) => activity.id,
    shortIsLast: true,
  });

  useEvent('refresh_activity_list', (event) => {
    if (event.type === 'create') {
      // The count goes to PagedList as toTop. Unlike a flag, it has a new value at the second
      // creation in a row as well.
      setAdded((count) => count + 1);
      return reload(undefined, false);
    }
    const { activity: saved } = event;
    if (!saved.id) return;
    // The row keeps its id and all that lies outside activity, such as its menu settings. A saved
    // contact_method_desc that is missing or empty does not wipe out the one already shown.
    change(saved.id, ({ activity: { id, contact_method_desc }, ...row }) => ({
      ...row,
      activity: {
        ...saved,
        id,
        contact_method_desc: saved.contact_method_desc || contact_method_desc,
      },
    }));
  });

  const openMenu = useStable((entry: ActivityEntry) => {
    const { id } = entry.activity;
    return openActivityMenu(entry, {
      async edit() {
        // The form gets what latestRow answers, not the entry the menu was opened on, which may be
        // out of date. Without an answer no page opens.
        const fresh = await latestRow(id);
        if (fresh) jumpPage(navigation, 'add_edit_follow_record', { activity: fresh.activity });
      },
      async delete() {
        if (!(await ask('确定要删除此跟进记录？'))) return;
        await requestStudentActivityDelete({ student_activity_id: id });
        // Reached only if the request did not throw. Answering undefined takes the row out without
        // a reload.
        change(id, () => undefined);
      },
    });
  });

  return (
    <Page>
      <Menu value={openMenu}>
        <PagedList
          {...list}
          reload={reload}
          open={undefined}
          joined
          row={Record}
          toTop={added}
          top={
            type === 'student' && list.first && !list.first.read_only ? (
              <View style={styles.top}>
                <Rows>
                  <AddRow
                    title="添加跟进记录"
                    onPress={() => jumpPage(navigation, 'add_edit_follow_record', { student_id })}
                  />
                </Rows>
              </View>
            ) : undefined
          }
          empty="暂无数据"
        />
      </Menu>
    </Page>
  );
}

/**
 * Record stays at module level so that its identity is the same at each render; made inside the
 * page, it would mount every row anew.
 */
const Menu = createContext((_entry: ActivityEntry): unknown => undefined);
const Record = ({ item, last }: { item: ActivityEntry; last?: boolean }) => (
  <Activities data={item} last={last} opActivitySheet={use(Menu)} />
);

const styles = StyleSheet.create({ top: { paddingTop: 8 } });

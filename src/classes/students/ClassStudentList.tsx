/*
 * Loads the present or the former members of a class and draws them as rows, which open a record
 * or, in batch mode, are ticked. Ticks are kept in state as membership ids, while the chosen rows
 * are worked out from the loaded list at each render, so the count and the batch actions follow
 * every reload. Picking a batch action ends batch mode and then jumps to the page that carries it
 * out. Changes are offered only once a reply is in, and not for the history or a read-only list.
 */
import { useNavigation } from '@react-navigation/native';
import UserPlus from 'lucide-react-native/icons/user-plus';
import Users from 'lucide-react-native/icons/users';
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { chooseAction } from '../../common/choose';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { ChosenBar } from '../../common/controls/ChosenBar';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { drawEach } from '../../common/list/drawEach';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import {
  type ClassStudentRow,
  getClasseHistoryStudents,
  getClasseStudents,
} from '../MembershipApi';
import type { SchoolClass } from '../SchoolClass';
import { ClassStudentsBelow } from './ClassStudentsBelow';
import { MemberRow } from './MemberRow';

interface Props extends Pick<SchoolClass, 'closed' | 'deleted'> {
  class_id?: number;
  /** That of the class, or "history" for those who have left it. */
  type?: SchoolClass['type'] | 'history';
}

/**
 * A row without a `stream_id` yields an empty array, which `flatMap` drops, so the result can be
 * shorter than `rows`.
 */
const idsOf = (rows: ClassStudentRow[]) => rows.flatMap(({ stream_id }) => stream_id ?? []);

/** Who is in a class, will be or was. Several of its members quit or change class at once. */
export default function ClassStudentList({ class_id = 0, closed, deleted, type }: Props) {
  const navigation = useNavigation();
  const isHistory = type === 'history';
  // Only "history" changes what is loaded; the other types, and none, give the present members.
  const load = isHistory ? getClasseHistoryStudents : getClasseStudents;
  const students = useLoad((loading) => load({ class_id }, loading));
  const { list = [], read_only } = students.data ?? {};
  // Stays false until there is data, so no button for changes appears before `read_only` is known.
  const canChange = !!students.data && !read_only && !isHistory;

  const [isBatch, setBatch] = useState(false);
  /** The ids of memberships. Only those still in the list count, and only with a student. */
  const [ticked, setTicked] = useState<number[]>([]);
  // Matching by id lets ticks outlast a reload that brings new row objects. With 1, 2 and 3 ticked
  // and 2 gone from the list, two rows are chosen.
  const chosen = list.filter(
    ({ stream_id, student }) => student?.id && stream_id && ticked.includes(stream_id),
  );
  const isAll = chosen.length === list.length;
  const tick = (rows: ClassStudentRow[]) => setTicked(idsOf(rows));
  // Starts from `chosen` and not from `ticked`, so the ids of members who have left are forgotten
  // at the next tap. Comparing rows by identity works because `chosen` is filtered from the same
  // `list` that is drawn.
  const toggle = (row: ClassStudentRow) =>
    tick(chosen.includes(row) ? chosen.filter((one) => one !== row) : [...chosen, row]);

  function open({ student, stream_id }: ClassStudentRow) {
    // A student removed from the org is still listed, but the tap is answered with a toast instead
    // of the record.
    if (student.deleted) return toast('已从机构删除');
    jumpPage(navigation, 'class_record', { stream_id });
  }

  function changeChosen() {
    if (!chosen.length) return toast('请选择要操作的学员');
    // Each chosen row has a `stream_id`, so `idsOf` drops none here and `stream_ids` runs parallel
    // to `student_ids`.
    const batch = { is_batch: true, class_id, stream_ids: idsOf(chosen) };
    const student_ids = chosen.map(({ student }) => student.id);
    // Called from within the actions, so closing the choice without picking one keeps the ticks.
    // The cancel button in the header keeps them too, as it only flips `isBatch`.
    const endBatch = () => {
      setTicked([]);
      setBatch(false);
    };
    chooseAction({
      批量退班() {
        endBatch();
        jumpPage(navigation, 'quit_class', batch);
      },
      批量转班() {
        endBatch();
        jumpPage(navigation, 'transfer_class', { ...batch, student_ids });
      },
    });
  }

  function add() {
    // The button for adding stays visible on a closed or deleted class and explains itself here,
    // whereas the batch button is hidden for both.
    if (closed) return toast('班级已完结，不可操作');
    if (deleted) return toast('班级已删除，不可操作');
    jumpPage(navigation, 'select_student_join_class', { class_id });
  }

  const title = isHistory ? '历史学员' : '班级学员';
  return (
    <Page
      title={students.data ? `${title}（共${list.length}名）` : title}
      right={
        canChange &&
        !closed &&
        !deleted &&
        !list.some((row) => row.read_only) && (
          <HeaderButton
            plain
            title={isBatch ? '取消' : '批量'}
            onPress={() => setBatch(!isBatch)}
          />
        )
      }
    >
      <Loaded {...students}>
        {(reply) => (
          <>
            <Scroll refreshing={students.refreshing} pull={students.pull}>
              {list.length > 0 && (
                <Rows>
                  {drawEach(list, (row) => (
                    <MemberRow
                      {...row}
                      several={isBatch}
                      chosen={isBatch && chosen.includes(row)}
                      onPress={
                        isBatch ? () => toggle(row) : row.stream_id ? () => open(row) : undefined
                      }
                    />
                  ))}
                </Rows>
              )}
              {isHistory && !list.length && <Picture icon={Users} text="当前班级暂无学员" />}
              {!isHistory && !isBatch && <ClassStudentsBelow class_id={class_id} {...reply} />}
            </Scroll>
            {canChange && !isBatch && (
              <BottomBar>
                <Button icon={UserPlus} title="添加学员" onPress={add} />
              </BottomBar>
            )}
          </>
        )}
      </Loaded>
      {isBatch && (
        <ChosenBar
          isAll={isAll}
          onAll={() => tick(isAll ? [] : list)}
          count={`已选${chosen.length}名`}
          title="批量操作"
          onPress={changeChosen}
        />
      )}
    </Page>
  );
}

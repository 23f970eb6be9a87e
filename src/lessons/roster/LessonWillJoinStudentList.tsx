/*
 * Shows the students who join the class only after this lesson and lets them join from this lesson
 * on, singly or all at once. Both buttons end in join, which sends the ids and then marks those
 * rows in the loaded reply, so the list is not fetched again.
 */
import { toast } from '../../app/NativeUtils/feedback';
import { Page } from '../../app/Page';
import { formatStart } from '../../common/CommonUtils/dateTexts';
import { ActionChip } from '../../common/controls/ActionChip';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Tag } from '../../common/controls/Tag';
import { drawEach } from '../../common/list/drawEach';
import { useLoad } from '../../common/load/useLoad';
import {
  getLessonWillJoinStudentFromLessonList,
  lessonJoinStudent,
  type WillJoin,
} from '../LessonApi/roster';
import { Roster } from './Roster';
import { RosterRow } from './RosterRow';

/**
 * hasJoined is set by join on this page once the request has gone through; it swaps the chip for a
 * tag.
 */
interface Students {
  list?: (WillJoin & { hasJoined?: boolean })[];
}

/** Who joins the class after a lesson. They can be let in from this one on. */
export default function LessonWillJoinStudentList({ lesson_id = 0 }: { lesson_id?: number }) {
  const reply = useLoad<Students>((loading) =>
    getLessonWillJoinStudentFromLessonList({ lesson_id }, loading),
  );
  const { list = [] } = reply.data ?? {};
  // Keeps those who have already joined, so the header button stays after the last one and then
  // answers with the toast.
  const free = list.filter(({ read_only }) => !read_only);

  async function join(student_ids: number[]) {
    if (!student_ids.length) return toast('暂无可插入的学员');
    await lessonJoinStudent({ lesson_id, student_ids });
    // Rows are matched by student id and copied, the others stay as they are.
    reply.change(({ list }) => ({
      list: list?.map((one) =>
        student_ids.includes(one.student.id) ? { ...one, hasJoined: true } : one,
      ),
    }));
  }
  // Skips whoever has joined and whoever has the id 0: of ids 5, 7 (joined) and 0, only [5] is
  // sent.
  const joinAll = () =>
    join(free.flatMap(({ hasJoined, student: { id } }) => (hasJoined || !id ? [] : id)));

  return (
    <Page right={free.length > 0 && <HeaderButton title="全部插班" onPress={joinAll} />}>
      <Roster
        reply={reply}
        note="以下学员均在本节课结束后加入本班，所以不显示在此节中。可点击后面按钮改为从当前课节开始插班"
        empty="暂无待插班学员"
        rows={({ list = [] }) =>
          drawEach(list, ({ student, action_time, hasJoined, read_only }) => (
            <RosterRow
              student={student}
              notes={
                action_time ? [`${formatStart(action_time, 'YYYY年MM月DD日 HH:mm')}加入本班`] : []
              }
              right={
                hasJoined ? (
                  <Tag title="已加入此节" tone="grey" />
                ) : (
                  !read_only &&
                  !!student.id && (
                    <ActionChip title="从此节插班" onPress={() => join([student.id])} />
                  )
                )
              }
            />
          ))
        }
      />
    </Page>
  );
}

/*
 * Gathers what the record page can do with one stay in a class. Some actions just open another
 * page with the ids it needs, others send a request and then reload the record, and a deletion
 * goes back, since no record remains to be shown. Menus are built from the names the server
 * offers: they pick entries from a table of title and action, and the chosen title runs its
 * action. Follow-up steps stand behind an await, so a failed request skips them.
 */
import { useNavigation } from '@react-navigation/native';
import { pick } from 'es-toolkit/object';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, useGoBack } from '../../app/navigation';
import { requestStudentCardUnbindClass } from '../../cards/StudentCardApi/card';
import { askWhich } from '../../common/ask';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { chooseAction } from '../../common/choose';
import { chooseMoment } from '../../common/time/chooseMoment';
import {
  type FixAction,
  requestDeleteStreams,
  type StreamDetail,
  type StreamSegment,
  streamsCancelQuit,
  streamsCancelTransfer,
  streamsChangeTime,
} from '../ClassRecordApi';

/** What can be done with a student's time in a class. */
export function useClassRecord(stream_id: number, reload: () => void) {
  const navigation = useNavigation();
  const goBack = useGoBack();

  // Both ids are needed by the page that follows, so an incomplete record makes this do nothing.
  // The stay is wrapped in a list because that page takes stream_ids in the plural. The same holds
  // for transfer.
  const quit = ({ class_id, student }: StreamDetail) => {
    if (!class_id || !student?.id) return;
    jumpPage(navigation, 'quit_class', {
      stream_ids: [stream_id],
      class_id,
      student_id: student.id,
    });
  };
  const transfer = ({ class_id, student }: StreamDetail) => {
    if (!class_id || !student?.id) return;
    jumpPage(navigation, 'transfer_class', {
      stream_ids: [stream_id],
      student_ids: [student.id],
      class_id,
    });
  };
  // Unlike the two above, this hands over the whole student, and it also needs use_type. Without
  // one the tap has no effect.
  const addTempLesson = ({ class_id, student, use_type }: StreamDetail) => {
    if (!class_id || !student || !use_type) return;
    jumpPage(navigation, 'add_temp_lesson', { stream_id, class_id, student, use_type });
  };

  async function unbind() {
    await requestStudentCardUnbindClass({ stream_id });
    reload();
  }
  async function erase() {
    await requestDeleteStreams(stream_id);
    goBack();
  }
  // Removing also deletes the signs, so leaving the class is offered as the other way out. If
  // neither answer is given, nothing happens.
  async function remove(record: StreamDetail) {
    const question = '删除后，此班级所有签到记录也会被删除，且无法恢复，是否确认删除？';
    const answer = await askWhich(question, ['办理退班', '继续删除']);
    if (answer === '办理退班') quit(record);
    if (answer === '继续删除') await erase();
  }

  // The entries are pairs of title and action, which is the form Object.fromEntries needs. `as
  // const` keeps them pairs for the type check instead of loose arrays.
  function openMore(record: StreamDetail) {
    const all = {
      student_detail: [
        '查看学员信息',
        () => jumpPage(navigation, 'student_detail', { student_id: record.student?.id ?? 0 }),
      ],
      cancel_bind_card: ['取消关联课卡', unbind],
      remove_student: ['从班级移除此学员', () => remove(record)],
    } as const;
    // Keeps the entries that the server names: with top_menus of ['remove_student'] the menu is
    // just 从班级移除此学员. The destructive entry is found by its title, so that text has to match the
    // one in the table.
    const offered = Object.values(pick(all, record.top_menus ?? []));
    return chooseAction(Object.fromEntries(offered), { destructive: '从班级移除此学员' });
  }

  /** The wheels show whole hours. */
  async function changeTime(
    title: string,
    { id, action_time }: NonNullable<StreamSegment['action']>,
  ) {
    // An event at 14:35 opens the wheels at 14:00. A missing time, or 0, starts from the present
    // moment.
    const present = action_time ? dayjs.unix(action_time).startOf('hour') : dayjs();
    const time = await chooseMoment(present.unix(), { title, hours: true, years: [10, 1] });
    await streamsChangeTime({ action_id: id, time });
    reload();
  }

  // Corrections are addressed by the id of the action, not of the stay, so a segment without one
  // can't be corrected.
  function fix({ action, menus = [] }: StreamSegment) {
    if (!action?.id || !menus.length) return;
    // The title serves twice, as the entry in the menu and as the heading of the time chooser.
    const change = (title: string) => [title, () => changeTime(title, action)] as const;
    // Here too one title does double duty: 取消退班 is the entry and becomes the toast 取消退班成功！. The
    // two requests take the same argument, so the type of one fits both.
    const cancel = (title: string, send: typeof streamsCancelQuit) =>
      [
        title,
        async () => {
          await send({ action_id: action.id });
          toast(`${title}成功！`);
          reload();
        },
      ] as const;
    // Record<FixAction, …> makes the type check ask for an entry as soon as a new FixAction is
    // added.
    const all: Record<FixAction, readonly [string, () => unknown]> = {
      change_quit_time: change('修改退班时间'),
      change_transfer_time: change('修改转班时间'),
      change_add_time: change('修改加入班级时间'),
      cancel_quit: cancel('取消退班', streamsCancelQuit),
      cancel_transfer: cancel('取消转班', streamsCancelTransfer),
    };
    return chooseAction(Object.fromEntries(Object.values(pick(all, menus))));
  }

  return { quit, transfer, addTempLesson, openMore, fix };
}

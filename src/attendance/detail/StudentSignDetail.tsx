/*
 * Loads the detail of one attendance, or of one deduction, and lays it out as a scrolling page of
 * sections. That one load feeds the hooks for status, deduction, arrangements and follow-ups,
 * which also receive a way to fetch the detail again. The sections are handed the loaded detail,
 * and many of them a hook's result too, so presses inside a section go back to the hook that owns
 * the action. The student's moments are a second load with its own reload, so they can be renewed
 * without touching the detail.
 */
import { useNavigation } from '@react-navigation/native';
import ClipboardPen from 'lucide-react-native/icons/clipboard-pen';
import { View } from 'react-native';
import { useEvent } from '../../app/events';
import { color, space } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { ActionPills } from '../../common/controls/ActionPills';
import { FloatingButton } from '../../common/controls/FloatingButton';
import { Mist } from '../../common/controls/Mist';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getStudentGrowRecordList } from '../../growth/MomentsAndTranscriptsApi';
import type { SignDetail } from '../SignDetail';
import { STATUS_COLORS, signStatusOf } from '../signStatus';
import { CurrentLesson } from './arrangements/CurrentLesson';
import { StudentSignDetailAppointmentLessonView } from './arrangements/StudentSignDetailAppointmentLessonView';
import { StudentSignDetailMakeUpView } from './arrangements/StudentSignDetailMakeUpView';
import { StudentSignDetailTempShiftView } from './arrangements/StudentSignDetailTempShiftView';
import { StudentSignDetailTempStudentView } from './arrangements/StudentSignDetailTempStudentView';
import { StudentSignDetailTrailLessonView } from './arrangements/StudentSignDetailTrailLessonView';
import { useArrangements } from './arrangements/useArrangements';
import { StudentSignDetailActivityView } from './followUps/StudentSignDetailActivityView';
import { StudentSignDetailInteractiveView } from './followUps/StudentSignDetailInteractiveView';
import { useFollowUps } from './followUps/useFollowUps';
import { loadDetail } from './loadDetail';
import { StudentSignDetailBookingInfosView } from './StudentSignDetailBookingInfosView';
import { StudentSignDetailConsumeView } from './StudentSignDetailConsumeView';
import { StudentSignDetailCourtEntryRecordView } from './StudentSignDetailCourtEntryRecordView';
import { StudentSignDetailHeaderView } from './StudentSignDetailHeaderView';
import { StudentSignDetailStudentView } from './StudentSignDetailStudentView';
import type { Subject } from './Subject';
import { useDeduction } from './useDeduction';
import { useStatusActions } from './useStatusActions';

/** A student's attendance in one lesson and what it cost, or a deduction without a lesson. */
export default function StudentSignDetail(props: Partial<Subject>) {
  // The defaults stand first so that what the caller passes wins. Opened with lesson_id 7 and
  // student_id 3, the subject keeps both and gets data_id 0. A 0 means that the id wasn't given,
  // which the loader of the moments relies on.
  const subject: Subject = { lesson_id: 0, student_id: 0, data_id: 0, ...props };
  const { lesson_id } = subject;
  const navigation = useNavigation();
  // Scroll needs refreshing and pull, so they are split off here. The rest stays together as
  // loaded, because Loaded takes it whole and useDeduction works from it too.
  const { refreshing, pull, ...loaded } = useLoad((loading) => loadDetail(subject, loading));
  const { data, reload } = loaded;
  // Set just for a deduction without a lesson, and undefined until the detail has arrived. It
  // decides below which pills are offered and whether the first may be blue.
  const consume = data?.simple_consume ?? data?.booking_consume;
  // A deduction can be opened without a student_id, so the one on the deduction comes first. With
  // 0 in the subject and 12 on the deduction this gives 12; without a deduction the subject's own
  // id stands.
  const student_id = consume?.student_id ?? subject.student_id;
  const moments = useLoad(async (loading) => {
    // Without a lesson there is nothing to ask the server for, so the list is empty and no request
    // is made.
    if (!lesson_id) return [];
    return (await getStudentGrowRecordList({ lesson_id, student_id }, loading)).student_moments;
  });

  // Fetches the moments alone; the detail and its sections stay as they are.
  useEvent('refreshMountPicture', () => moments.reload(undefined, false));

  // One function for the three hooks below, so that a change made through any of them renews the
  // detail in the same way.
  const reloadQuietly = () => reload(undefined, false);
  const { changeSign, signOtherwise } = useStatusActions(subject, reloadQuietly);
  const deduction = useDeduction(subject, loaded);
  const arrangements = useArrangements(subject, reloadQuietly);
  // Takes the student_id worked out above and not the subject's, which may be 0 for a deduction.
  const followUps = useFollowUps({ lesson_id, student_id }, reloadQuietly, loaded.latest);

  // Undefined until there is data, so the mist falls back to the plain background colour and the
  // first pill does nothing without it.
  const status = data && signStatusOf(data);
  // Destructuring takes menu out, so the detail passed on to the handlers doesn't carry it. A
  // deduction gets one pill, worded here. A lesson gets five whose titles come from menu; the
  // empty default leaves those titles undefined when no menu was sent, where reading them would
  // otherwise throw.
  const actionsOf = ({ menu = {}, ...detail }: SignDetail) =>
    consume
      ? [
          {
            title: detail.simple_consume ? '取消扣课' : '取消预订',
            onPress: () => deduction.cancel(detail),
          },
        ]
      : [
          { title: menu.change_sign, onPress: () => status && changeSign(status, detail) },
          { title: menu.other_sign, onPress: () => signOtherwise(detail) },
          { title: menu.makeup, onPress: arrangements.makeUp },
          { title: menu.temp_shift, onPress: arrangements.shift },
          { title: menu.remove_student, onPress: arrangements.remove },
        ];

  // Mist stands outside Loaded because it has to be drawn before there is a detail.
  return (
    <Page>
      <Mist light={status ? STATUS_COLORS[status].light : color.bg} />
      <Loaded {...loaded}>
        {(detail) => {
          // Needs both a trial student and the permission to create an order. It then governs
          // three things together: the first pill gives up its blue, the floating button appears,
          // and a spacer ends the scroll so the last card can be moved clear of that button.
          const enrols = !!detail.trial_student && !!detail.show_student_order_create;
          return (
            <>
              <Scroll refreshing={refreshing} pull={pull}>
                <StudentSignDetailHeaderView
                  status={signStatusOf(detail)}
                  detail={detail}
                  subject={subject}
                  latest={loaded.latest}
                />
                <Rows>
                  <StudentSignDetailStudentView detail={detail} student_id={student_id} />
                  <StudentSignDetailConsumeView detail={detail} deduction={deduction} />
                  {!detail.read_only && (
                    <ActionPills actions={actionsOf(detail)} firstIsBlue={!consume && !enrols} />
                  )}
                </Rows>
                <StudentSignDetailMakeUpView detail={detail} arrangements={arrangements} />
                <StudentSignDetailTempStudentView detail={detail} arrangements={arrangements} />
                <StudentSignDetailTempShiftView detail={detail} arrangements={arrangements} />
                <StudentSignDetailTrailLessonView detail={detail} arrangements={arrangements} />
                <StudentSignDetailAppointmentLessonView
                  detail={detail}
                  arrangements={arrangements}
                />
                {isOrdinary(detail) && (
                  <CurrentLesson detail={detail} openLesson={arrangements.openLesson} />
                )}
                <StudentSignDetailBookingInfosView {...detail} />
                <StudentSignDetailCourtEntryRecordView {...detail} />
                <StudentSignDetailInteractiveView
                  detail={detail}
                  moments={moments.data}
                  followUps={followUps}
                />
                <StudentSignDetailActivityView detail={detail} followUps={followUps} />
                {enrols && <View style={{ height: space.floating }} />}
              </Scroll>
              {enrols && (
                <FloatingButton
                  icon={ClipboardPen}
                  title="办理报名"
                  onPress={() =>
                    jumpPage(navigation, 'create_student_order', { student: detail.student })
                  }
                />
              )}
            </>
          );
        }}
      </Loaded>
    </Page>
  );
}

/** The student is in this lesson because it is one of their class. */
const isOrdinary = (detail: SignDetail) =>
  !detail.makeup_student &&
  !detail.temp_student &&
  !detail.temp_shift_student &&
  !detail.trial_student &&
  !detail.appointment_student &&
  !detail.simple_consume &&
  !detail.booking_consume;

/*
 * Changes or cancels what has been taken off a course card. A new count goes from `changeCount`
 * through `sendCount`, which checks that the state has not moved on meanwhile, to `send`, which
 * picks the request by kind. Throughout, a `simple_consume` is looked for first, then a
 * `booking_consume`, then the lesson's sign. Changes end in a reload, while cancelling leaves the
 * page.
 */
import { emit } from '../../app/events';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { useModal } from '../../app/useModal';
import { ask } from '../../common/ask';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { useSubmit } from '../../common/form/useSubmit';
import { chooseMoment } from '../../common/time/chooseMoment';
import {
  requestCancelBookingConsume,
  requestCancelSimpleConsume,
  requestChangeBookingConsumeUseCount,
  requestChangeSimpleConsumeTime,
  requestChangeSimpleConsumeUseCount,
} from '../ConsumeApi';
import { SelectLessonOpSignUserModal } from '../SelectLessonOpSignUserModal';
import {
  fixSignMakeupUseLessonCount,
  fixSignUseLessonCount,
  getSignIncomeRecognitionDetail,
  signChangeOpSignUser,
} from '../SignApi';
import type { SignDetail } from '../SignDetail';
import { signStatusOf } from '../signStatus';
import { UsedCountAmountModal } from '../UsedCountAmountModal';
import { useChangeLessonConsume } from '../useChangeLessonConsume';
import type { Subject } from './Subject';

export type LessonDeduction = ReturnType<typeof useDeduction>;

/** What has been taken off, or will be with the sign. */
function countOf({ simple_consume, booking_consume, sign = {}, ...detail }: SignDetail) {
  // A consumption carries its own count, so none of the lesson rules below apply to it.
  const consume = simple_consume ?? booking_consume;
  if (consume) return consume.used_count;
  const { makeup_student, lesson } = detail;
  // With `origins` this lesson is itself the make-up, and its own `used_count` holds. Without them
  // the make-up is another lesson, and the sign keeps that count in `makeup_used_count`.
  const elsewhere = makeup_student?.origins?.length ? undefined : makeup_student?.makeup;
  const used = elsewhere ? sign.makeup_used_count : sign.used_count;
  // For a lesson made up elsewhere the other lesson's sign decides, otherwise this sign or its
  // tag. Once settled, a count of 0 is returned as it is and not replaced by the planned one.
  const isSettled = elsewhere ? elsewhere.signed : sign.signed || sign.tag;
  if (used || isSettled) return used;
  // Not settled yet, so this is what signing would take: a plain lesson with no `used_count` and a
  // `sign_use_count` of 2 gives 2.
  return makeup_student ? makeup_student.should_makeup_used_count : lesson?.sign_use_count;
}

/** What decides whether anything is to be taken off. */
const stateOf = (detail: SignDetail) => `${signStatusOf(detail)} ${detail.sign?.tag ?? ''}`;

interface Loaded {
  reload: () => void;
  latest: () => Promise<SignDetail | undefined>;
}

/** What was taken off the card, what that earned, and for whom. */
export function useDeduction({ lesson_id, student_id }: Subject, { reload, latest }: Loaded) {
  const openModal = useModal();
  const goBack = useGoBack();
  const changeLessonConsume = useChangeLessonConsume();

  async function send(detail: SignDetail, used_count: string) {
    const { simple_consume, booking_consume, makeup_student, lesson } = detail;
    if (simple_consume) {
      // The event goes out only after the request has gone through; a failure skips both it and
      // the reload in `sendCount`.
      await requestChangeSimpleConsumeUseCount(simple_consume.id, used_count);
      emit('add_simple_consume_success');
    } else if (booking_consume) {
      await requestChangeBookingConsumeUseCount(booking_consume.id, used_count);
      emit('refresh_booking_consume_list');
    } else if (makeup_student) {
      const missed = makeup_student.origins?.[0] ?? lesson; // a make-up is known by what it makes up
      await fixSignMakeupUseLessonCount({
        student_id: String(student_id),
        lesson_id: missed?.id ?? 0,
        used_count,
      });
    } else await fixSignUseLessonCount({ student_id, lesson_id, used_count });
  }

  // Starts from the present count and sends the new one as text with two decimals, so 1.5 becomes
  // '1.50'. Only undefined stops it: a count of 0 is sent.
  async function changeCount(detail: SignDetail) {
    const { use_type } = detail.simple_consume ?? detail.booking_consume ?? detail.sign ?? {};
    const count = await changeLessonConsume(use_type, countOf(detail));
    if (count !== undefined) await sendCount(detail, count.toFixed(2));
  }
  const sendCount = useSubmit(async (detail: SignDetail, count: string) => {
    // A detail with a lesson is asked for again just before sending. One without is compared with
    // itself and so passes the check below.
    const now = detail.lesson ? await latest() : detail;
    if (!now) return;
    // The count was chosen for the old state. If the student was signed in meanwhile, 'NotSigned'
    // meets 'HasSigned', nothing is sent and the toast asks the user to check again.
    if (stateOf(now) !== stateOf(detail)) return toast('签到状态已变化，请核对后重试');
    await send(detail, count);
    reload();
  });

  async function openBreakdown(detail: SignDetail) {
    const { simple_consume, booking_consume, makeup_student } = detail;
    // A sign's breakdown is asked for by the lesson's id, the other two by the consumption's own
    // id.
    const asked = simple_consume
      ? ({ data_type: 'simple_consume', data_id: simple_consume.id } as const)
      : booking_consume
        ? ({ data_type: 'booking_consume', data_id: booking_consume.id } as const)
        : ({ data_type: 'sign', data_id: lesson_id } as const);
    // A consumption may name its own student, who then goes before the one of the Subject.
    const consume = simple_consume ?? booking_consume;
    // The breakdown is awaited as an argument, so the modal opens only once it is there. A truthy
    // answer leads on to changing the count.
    const wish = await openModal(UsedCountAmountModal, {
      detail: await getSignIncomeRecognitionDetail({
        ...asked,
        student_id: consume?.student_id ?? student_id,
      }),
      is_makeup_student: !!makeup_student,
      can_change_sign_use_count_when_not_sign: canChangeCount(detail),
    });
    if (wish) await changeCount(detail);
  }

  async function changeCredited({ sign }: SignDetail) {
    if (!lesson_id) return;
    const member = await openModal(SelectLessonOpSignUserModal, {
      lesson_id,
      title: '选择归属人',
      selStudentMemberMan: sign?.opsign_user,
    });
    // No member chosen, or no sign with an id to credit: nothing is sent.
    if (!member?.id || !sign?.id) return;
    await signChangeOpSignUser({ sign_id: sign.id, opsign_user_id: member.id });
    reload();
  }

  async function changeTime({ id, consume_time = 0 }: NonNullable<SignDetail['simple_consume']>) {
    // Now is passed as `last`, read when the chooser opens and not when the page was drawn.
    const time = await chooseMoment(consume_time, { last: dayjs().format() });
    await requestChangeSimpleConsumeTime({ consume_time: time, simple_consume_id: id });
    emit('add_simple_consume_success');
    reload();
  }

  // Each kind has its own question, request and event; a detail with neither does nothing.
  async function cancel({ simple_consume, booking_consume }: SignDetail) {
    if (simple_consume) {
      if (!(await ask('是否取消自由扣课？'))) return;
      await requestCancelSimpleConsume({ simple_consume_id: simple_consume.id });
      // Goes back instead of reloading, since the deduction shown here has just been cancelled.
      goBack();
      emit('add_simple_consume_success');
    } else if (booking_consume) {
      if (!(await ask('确认取消当前预订？'))) return;
      await requestCancelBookingConsume({ booking_consume_id: booking_consume.id });
      goBack();
      emit('refresh_booking_consume_list');
    }
  }

  return { changeCount, openBreakdown, changeCredited, changeTime, cancel };
}

/**
 * `read_only` overrules the rest. Otherwise a consumption can be changed, and a lesson's sign only
 * if `view_config` allows it; the `!!` turns the objects into a plain boolean.
 */
export const canChangeCount = ({ simple_consume, booking_consume, ...detail }: SignDetail) =>
  !detail.read_only &&
  !!(
    simple_consume ||
    booking_consume ||
    detail.view_config?.can_change_sign_use_count_when_not_sign
  );

/*
 * Runs the actions offered for a student's sign status. `changeSign` shows the choice, and each
 * action leads to signing, withdrawing or marking, which reload the page when done. Signing and
 * marking go through `sendConfirmed`, given one callback that sends and one that puts a question
 * to the user, whose answer is spread into the parameters. Signing by hand is passed to a native
 * page, and an event from the shell ends in a reload or a further question.
 */
import { pick } from 'es-toolkit/object';
import { useEvent } from '../../app/events';
import { hideLoading, showLoading, toast } from '../../app/NativeUtils/feedback';
import { pushNative } from '../../app/NativeUtils/windows';
import { useModal } from '../../app/useModal';
import { useAppWindow } from '../../app/WindowParams';
import { ask, tell } from '../../common/ask';
import { selectUploadImage, uploadSelectImage } from '../../common/attachments/ImageUploadUtils';
import { usualCategory } from '../../common/CardCategory';
import { requestPermissionAlert } from '../../common/CommonUtils/requestPermissionAlert';
import { chooseAction } from '../../common/choose';
import { sendConfirmed } from '../../common/load/sendConfirmed';
import type { Mark } from '../../lessons/marks';
import { CustomUsedCountModal } from '../CustomUsedCountModal';
import { signCancel, signCreate, signsV2Tag } from '../SignApi';
import type { SignDetail } from '../SignDetail';
import { SignDetailMakeTagModal } from '../SignDetailMakeTagModal';
import { SignNeedMoreInfoModal } from '../SignNeedMoreInfoModal';
import type { SignStatus } from '../signStatus';
import type { Subject } from './Subject';
import { type StatusAction, statusActions } from './statusActions';

type SignParams = Parameters<typeof signCreate>[0];

/** What the student pays this lesson with. */
const kindOf = ({ sign, lesson }: SignDetail) =>
  sign?.use_type ?? usualCategory(lesson?.support_card_categories);

/** Signs a student in, in one way or another, takes it back, and marks who is missing. */
export function useStatusActions({ lesson_id, student_id }: Subject, reload: () => void) {
  const { vcIdentifier } = useAppWindow();
  const openModal = useModal();
  const place = { lesson_id, student_id };

  // Shared by `sign` and the shell's event, so both put their question in the same modal.
  const confirm = (content: string) =>
    openModal(SignNeedMoreInfoModal, { title: '学员课卡已用完', content });

  async function sign(params: Partial<SignParams> = {}) {
    // Later spreads win, so `confirmation` can add to or replace what `place` and `params` hold.
    const reply = await sendConfirmed(
      (confirmation) => signCreate({ ...place, ...params, ...confirmation }),
      (content) => confirm(content),
    );
    if (reply) reload();
  }

  async function signCustom(status: SignStatus, detail: SignDetail) {
    const { lesson, makeup_student } = detail;
    // A make-up starts from the count planned for it, any other sign from the lesson's own.
    const count =
      status === 'MakeUpNotComplete'
        ? makeup_student?.should_makeup_used_count
        : lesson?.sign_use_count;
    const used_count = await openModal(CustomUsedCountModal, { count, use_type: kindOf(detail) });
    // Without a count from the modal nothing is sent.
    if (used_count) await sign({ used_count });
  }

  async function withdraw({ face_scan_record }: SignDetail) {
    const question = '当前关联了刷脸签到，如果取消签到，则会取消刷脸签到的关联，确认取消当前签到？';
    // Only a sign tied to a face scan needs the question, since withdrawing it also breaks that
    // tie; others are withdrawn at once.
    if (face_scan_record?.id && !(await ask('', { message: question }))) return;
    await signCancel(place);
    reload();
  }

  /** Without a tag, the one that is there goes. */
  async function mark(done: StatusAction, detail: SignDetail, tag?: Mark) {
    // When a mark is taken back, the `tag` key is left out altogether and not set to undefined.
    const params = { ...place, ...(tag && { tag }), consume_free_ask_for_leave_count: 0 } as const;
    // `answer` is spread last, so a `consume_free_ask_for_leave_count` in it replaces the 0 of the
    // first request.
    const reply = await sendConfirmed(
      (answer) => signsV2Tag({ ...params, ...answer }),
      (question) => openModal(SignDetailMakeTagModal, { tag, question, use_type: kindOf(detail) }),
      Boolean,
    );
    if (!reply) return;
    toast(`${done}成功`);
    reload();
  }

  function changeSign(status: SignStatus, detail: SignDetail) {
    // Checked before the choice opens, so a terminated card rules out every action, withdrawing
    // included.
    if (detail.sign?.card_terminated) {
      return tell('此学员课卡已终止，无法修改签到状态');
    }
    // The Record type demands a handler for each StatusAction. 签到 and 完成补课 send the same request,
    // and so do the two that undo them.
    const all: Record<StatusAction, () => unknown> = {
      签到: () => sign(),
      完成补课: () => sign(),
      '自定义扣课数签到...': () => signCustom(status, detail),
      撤销签到: () => withdraw(detail),
      取消完成补课: () => withdraw(detail),
      标记请假: () => mark('标记请假', detail, '请假'),
      标记旷课: () => mark('标记旷课', detail, '旷课'),
      取消请假: () => mark('取消请假', detail),
      取消旷课: () => mark('取消旷课', detail),
    };
    // `statusActions` decides what is left of the table: for 'HasSigned' only 撤销签到.
    return chooseAction(pick(all, statusActions(status, detail)));
  }

  function signByHand({ sign: now, lesson, the_class, student }: SignDetail) {
    if (!now) return;
    // The page gets the sign as one JSON string, so lesson, class and student are packed into it,
    // `the_class` under the name `class`.
    const json = JSON.stringify({ ...now, lesson, class: the_class, student });
    pushNative(vcIdentifier, { nativeName: 'add_hand_write', sign: json });
  }

  async function signByPhoto() {
    const why = 'Tovrel需要访问您的相机,用于拍照签到';
    // The order matters: permission before the camera, and the upload before the sign, which
    // refers to the photo by its stored key.
    if (!(await requestPermissionAlert(['android.permission.CAMERA'], 'camera', why))) return;
    const photo = await selectUploadImage('', CAMERA);
    showLoading('上传图片中...');
    // `finally` hides the loading notice after a failed upload too; the error still goes on, so no
    // sign is sent.
    const stored = await uploadSelectImage(photo).finally(hideLoading);
    await sign({ photo_image: stored.key });
  }

  const signOtherwise = (detail: SignDetail) =>
    chooseAction({ 手写签到: () => signByHand(detail), 拍照签到: signByPhoto });

  // The shell has made the sign, or asks before it does.
  useEvent('refreshStudentSignDetail', async ({ params, res }) => {
    const { need_more_info } = res ?? {};
    // Nothing more is asked for, so only the page has to catch up.
    if (!need_more_info) return reload();
    const answer = await confirm(String(need_more_info));
    // The shell's `params` are sent along with the answer, so that what it had set for the sign is
    // kept.
    if (answer) await sign({ ...params, ...answer });
  });

  return { changeSign, signOtherwise };
}

/**
 * Read only when `signByPhoto` runs, by which time the module has been evaluated, so it can stand
 * below the hook.
 */
const CAMERA = 2;

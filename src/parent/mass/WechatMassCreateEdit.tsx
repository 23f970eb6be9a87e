/*
 * The form for a new mass message or for changing one that waits. It starts from edit_params,
 * holds text, receivers, time and receipt, and checks them on submit. A new message is created
 * directly; a changed one is first read again and merged with what others saved meanwhile. Only
 * after success does it announce the change, go back and confirm.
 */
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { emit } from '../../app/events';
import { showWechatSendTime } from '../../app/NativeUtils/device';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { CancelButton } from '../../common/controls/CancelButton';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { keepTheirs } from '../../common/form/keepTheirs';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { noteOf, usePicturedNote } from '../../common/form/usePicturedNote';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import type { Student } from '../../students/Student';
import { MassText } from './MassText';
import { RangeRows } from './RangeRows';
import type { WechatMass } from './WechatMass';
import {
  createWechatMass,
  getOrgWechatMass,
  updateWechatMass,
  type WechatMassParams,
} from './WechatMassApi';

type Given = Partial<WechatMass>;

interface Props {
  /** What it begins with: without an id, it becomes a new message. */
  edit_params?: Given & { wechat_mass_id?: number };
  /** The message to change. */
  id?: number;
  /**
   * Another name for id; the first of the two that isn't 0 or missing counts.
   */
  wechat_mass_id?: number;
  /** Who was picked on the page for that. */
  select_students?: Student[];
}

/**
 * Also the shape of the JSON that the native time picker answers with, which is why send_time may
 * be an empty string.
 */
interface SendTime {
  show_text: string;
  /** Unix seconds; none sends it at once. */
  send_time?: number | '';
}

/** A time that is nearly there, or past, isn't taken over. */
const AHEAD = 20 * 60;
/**
 * At 10:00:00, a time of 10:20:00 is kept and 10:19:59 becomes 现在. A missing time counts as 0 and
 * so becomes 现在 as well.
 */
const sendTimeOf = (send_time = 0): SendTime =>
  send_time >= Date.now() / 1000 + AHEAD
    ? { show_text: formatTime(send_time, 'MM月DD日 dddd HH:mm'), send_time }
    : { show_text: '现在' };

/**
 * These three make sense only together: the range of one version with the ids of another could
 * address the wrong people.
 */
const TO = ['range', 'student_ids', 'class_ids'] as const;
/**
 * Ids of the other ranges become undefined, though the form still remembers them. With range
 * 'class', two classes and five students, only the two class ids are sent.
 */
const receiversOf = ({ range = 'choice_students', students = [], classes = [] }: Given) => ({
  range,
  student_ids: range === 'choice_students' ? students.map(({ id }) => id) : undefined,
  class_ids: range === 'class' ? classes.map(({ id }) => id) : undefined,
});
/**
 * Brings a stored message into the same shape as the form's params, including the rule for times
 * that are too near. Otherwise the comparison on saving would see changes that nobody made.
 */
const fieldsOf = (mass: Given): WechatMassParams => ({
  content: mass.content ?? '',
  attachments: noteOf(mass).attachments,
  feedback: !!mass.feedback,
  send_time: Number(sendTimeOf(mass.send_time).send_time) || undefined,
  ...receiversOf(mass),
});

/** Writes to many parents, now or later. */
export default function WechatMassCreateEdit({ edit_params: given = {}, ...props }: Props) {
  const goBack = useGoBack();
  // Decides between changing and creating for the whole form. || rather than ?? lets an id of 0
  // fall through to the next.
  const changed_id = props.id || props.wechat_mass_id || given.wechat_mass_id || given.id;
  const written = usePicturedNote({ note: given.content, attachments: given.attachments });
  const [feedback, setFeedback] = useState(!!given.feedback);
  const [range, setRange] = useState(given.range ?? 'choice_students');
  const [classes, setClasses] = useState(given.classes ?? []);
  // Computed on the first render only, so a time that comes too near while somebody types isn't
  // dropped.
  const [sending, setSending] = useState(() => sendTimeOf(given.send_time));
  // Not state, because the picker page delivers its result as a prop. With ??, an empty pick
  // counts as a choice and doesn't bring the given students back.
  const students = props.select_students ?? given.students ?? [];

  // The picker takes the time as text, with '' for none, and answers in JSON.
  const chooseTime = async () =>
    setSending(JSON.parse(await showWechatSendTime(String(sending.send_time || ''))));

  // These texts are for new messages only: creating one again would write to parents twice, while
  // an update names the message it changes.
  const sendOnce = useSendOnce(
    changed_id ? undefined : { done: '通知可能已发送', seen: '群发记录' },
  );
  const submit = useSubmit(async () => {
    const { value: content } = written.input;
    // Blanks alone don't count as text, but the content is sent untrimmed.
    if (!content.trim()) return toast('请输入内容');
    const isSent = await written.save(async ({ attachments }) => {
      const to = receiversOf({ range, students, classes });
      // An undefined list isn't an empty one, so only the ids of the chosen range are checked.
      // 'class' with [] asks for 班级, while 'all_in_progress' passes with no ids at all.
      const missing = to.student_ids?.length === 0 ? '学员' : to.class_ids?.length === 0 && '班级';
      if (missing) {
        toast(`请选择${missing}`);
        return false;
      }
      // '' turns into 0 and then into undefined, which the server takes as at once.
      const send_time = Number(sending.send_time) || undefined;
      const params = { content, attachments, feedback, send_time, ...to };
      return sendOnce(params, async () => {
        if (!changed_id) return createWechatMass(params);
        // The update drops whatever is left out, so it must carry the whole message, based on its
        // present state and not on the one the form was opened with.
        const { wechat_mass: now } = await getOrgWechatMass(changed_id, LOADING);
        // In order: what the form holds now, what it began with, and what the server has now. TO
        // marks the fields about receivers.
        const whole = keepTheirs(params, fieldsOf(given), fieldsOf(now), TO);
        return updateWechatMass({ ...whole, wechat_mass_id: changed_id });
      });
    });
    // Nothing sent means no event and no going back, so what was written stays on the page.
    if (!isSent) return;
    emit('refreshWechatNotifyList');
    goBack();
    toast('提交成功');
  });

  return (
    <Page
      title={changed_id ? '编辑群发' : '新建群发'}
      dropsTyped
      left={<CancelButton />}
      right={<HeaderButton title="提交" onPress={submit} />}
    >
      <Scroll>
        <RangeRows
          range={range}
          setRange={setRange}
          classes={classes}
          setClasses={setClasses}
          students={students}
        />
        <MassText {...written.input} />
        <Rows>
          <PickedRow label="发送时间" value={sending.show_text} onPress={chooseTime} />
          <SwitchRow label="需要回执" isOn={feedback} onChange={setFeedback} />
        </Rows>
        <FormNote>打开后，会要求接受者点击“确认收到”，以便老师掌握通知送达情况</FormNote>
      </Scroll>
    </Page>
  );
}

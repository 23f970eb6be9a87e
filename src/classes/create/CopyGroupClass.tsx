/*
 * Shows a form filled from the class given in its props and sends it as a request to copy that
 * class. Each row keeps its own state, and submit gathers them into one object when the button is
 * pressed. The students and the joining day are chosen in a modal and a day picker that hand their
 * results back. Once the server has made the copy, its page takes the place of the form.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { replacePage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { ask } from '../../common/ask';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FieldRow } from '../../common/form/FieldRow';
import { LongText } from '../../common/form/LongText';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import { sendConfirmed } from '../../common/load/sendConfirmed';
import { chooseDay } from '../../common/time/chooseDay';
import { todayIs } from '../../common/time/Day';
import { idsOf, teachingOf } from '../../lessons/pickers/TeachingRows';
import type { AreaType } from '../../resources/Classroom';
import { requestCopyClass } from '../ClassCreateApi';
import type { ClassDetail } from '../ClassPageApi';
import { Block } from '../detail/Block';
import { FaceStrip } from '../FaceStrip';
import { DefaultTeachingRows } from './DefaultTeachingRows';
import { SelectCopyClassStudentsModal } from './SelectCopyClassStudentsModal';

interface Props
  extends Partial<
    Pick<ClassDetail, 'name' | 'teachers' | 'students' | 'classroom' | 'note' | 'closed'>
  > {
  /** The one that is copied, and how it is. */
  class_id?: number;
  area_type?: AreaType;
  show_teacher_assistant?: boolean;
}

/**
 * Stands in joining for the present moment and is shown in the row as it is, so it must differ
 * from any day.
 */
const NOW = '现在';

/** Founds a class like another one, with its students or some of them. */
export default function CopyGroupClass({ class_id = 0, students = [], ...given }: Props) {
  const navigation = useNavigation();
  const openModal = useModal();
  const [name, setName] = useState(given.name ?? '');
  // Worked out once, for the first render; later changes from the rows are merged over this
  // object.
  const [teaching, setTeaching] = useState(() => teachingOf(given.teachers, given.classroom));
  // At first everybody comes along. The full list stays in students, so one who was left out can
  // be picked again.
  const [chosen, setChosen] = useState(students);
  /** "YYYY-MM-DD" */
  const [joining, setJoining] = useState(NOW);
  /** Sent again, "now" is the same moment, by which the server knows the copy. */
  const [opened] = useState(() => dayjs().unix());
  const [note, setNote] = useState(given.note ?? '');
  // Where the old class is closed already, the switch is not shown and this stays true, so
  // closed_after_copy is sent as true.
  const [closes, setCloses] = useState(!!given.closed);

  // A modal closed without a result gives no list, and the former choice is kept; an empty list
  // would be taken over as it is.
  const chooseStudents = async () =>
    setChosen((await openModal(SelectCopyClassStudentsModal, { students, chosen })) ?? chosen);
  const chooseJoining = async () => {
    const today = todayIs();
    const present = joining === NOW ? today : joining;
    const day = await chooseDay('选择加入时间', present, { first: today });
    // Today turns back into NOW, so the students join at the moment in opened and not at the start
    // of the day.
    setJoining(day === today ? NOW : day);
  };

  const submit = useSubmit(async () => {
    if (!name) return toast('请输入班级名');
    const wanted = {
      class_id,
      name,
      teacher_ids: idsOf(teaching.teachers),
      assistant_ids: idsOf(teaching.assistants),
      classroom_id: teaching.classroom?.id,
      note: note || undefined,
      student_ids: chosen.map(({ id }) => id),
      student_join_time: joining === NOW ? opened : dayjs(joining).unix(),
      closed_after_copy: closes,
    };
    // The first request carries no confirm_closed. If a question comes back, a yes sends the same
    // data with the flag added; a no gives false, so copy is empty and the form stays open for
    // another try.
    const copy = await sendConfirmed(
      (more) => requestCopyClass({ ...wanted, ...more }),
      async (question) => (await ask(question)) && { confirm_closed: true as const },
    );
    if (copy) replacePage(navigation, 'class_detail', { class_id: copy.class_id });
  });

  return (
    <Page dropsTyped right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <Rows>
          <FieldRow label="班级名" placeholder="请输入班级名" value={name} onChange={setName} />
        </Rows>
        <DefaultTeachingRows
          value={teaching}
          area_type={given.area_type}
          assisted={given.show_teacher_assistant}
          onChange={(change) => setTeaching({ ...teaching, ...change })}
        />
        {students.length > 0 && (
          <Rows>
            <Block
              title="复制学员"
              leads={<Text style={text.row}>{chosen.length}名</Text>}
              onPress={chooseStudents}
            >
              {chosen.length > 0 && <FaceStrip people={chosen} onPress={chooseStudents} />}
            </Block>
            <PickedRow label="加入时间" value={joining} onPress={chooseJoining} />
          </Rows>
        )}
        <LongText placeholder="请输入备注" value={note} onChange={setNote} />
        {!given.closed && (
          <Rows>
            <SwitchRow label="复制后，原班级自动完结" isOn={closes} onChange={setCloses} />
          </Rows>
        )}
      </Scroll>
    </Page>
  );
}

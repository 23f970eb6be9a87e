/*
 * Loads what the org offers for one-to-one classes, then shows a form that founds one. The student
 * and the card come together from another page or are given by the caller, and the category of the
 * card decides whether a count per lesson is asked for. Turning booking on can change the room row
 * from one room to several. Submit checks student, course and amount in that order, sends the
 * request, and then leaves by one of two ways.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage, leavePages, replacePage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import type { StudentCard } from '../../cards/StudentCard';
import type { CardCategory, CardDeductions } from '../../common/CardCategory';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { NameLine } from '../../common/controls/NameLine';
import { Rows } from '../../common/controls/Rows';
import { Tag } from '../../common/controls/Tag';
import { LongText } from '../../common/form/LongText';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { LoadedPage } from '../../common/load/LoadedPage';
import { ConflictSelectClassroomsModal } from '../../lessons/pickers/ConflictSelectClassroomsModal';
import type { ChosenTeacher } from '../../lessons/pickers/ConflictSelectTeacherModal';
import { RoomRow } from '../../lessons/pickers/RoomRow';
import { TeachersRow } from '../../lessons/pickers/TeachersRow';
import { idsOf } from '../../lessons/pickers/TeachingRows';
import type { Classroom } from '../../resources/Classroom';
import type { Course } from '../../resources/Course';
import {
  get1v1ClassCreateConfig,
  type OneToOneConfig,
  requestCreate1v1Class,
} from '../ClassCreateApi';
import { CourseRow } from '../CourseRow';
import { BookedRow } from './BookedRow';
import { ClassDeductionRow } from './ClassDeductionRow';
import { roomWords } from './roomWords';
import { useCreateConfig } from './useCreateConfig';

interface Props {
  /** With it the student is given, and stays. */
  from?: 'student_join_class_list';
  /**
   * Used only together with from, and so is the name; the card and the course are taken over
   * either way.
   */
  student_id?: number;
  student_name?: string;
  student_card?: Partial<StudentCard>;
  course?: Partial<Course>;
}

/** Founds a class for one student. */
export default function Create1V1Class(props: Props) {
  const config = useCreateConfig(get1v1ClassCreateConfig);
  return <LoadedPage {...config}>{(config) => <Form {...props} config={config} />}</LoadedPage>;
}

function Form({ config, from, ...given }: Props & { config: OneToOneConfig }) {
  const { appointment_system, area_type, default_card_category } = config;
  const isGiven = from === 'student_join_class_list';
  const navigation = useNavigation();
  const openModal = useModal();
  // A missing id becomes 0, which submit refuses just like no student at all.
  const [student, setStudent] = useState(
    isGiven ? { id: given.student_id ?? 0, name: given.student_name ?? '' } : undefined,
  );
  const [card, setCard] = useState(given.student_card);
  const [course, setCourse] = useState(given.course);
  const categoryOf = (one = card) => one?.card_type?.category ?? default_card_category;
  // Undefined until there is a student, so no deduction row is shown before one is chosen.
  // Afterwards it is the category of the card, or the org's default where the card names none.
  const category = student && categoryOf();
  const [count, setCount] = useState(() => firstCount(category));
  const [teachers, setTeachers] = useState<ChosenTeacher[]>([]);
  const [room, setRoom] = useState<Classroom>();
  const [courts, setCourts] = useState<Classroom[]>([]);
  const [isBooked, setBooked] = useState(false);
  const [note, setNote] = useState('');
  // Several rooms need both the booking switch and the org's setting; with either missing, the
  // single room row is shown.
  const hasCourts = isBooked && !!config.show_distributable_court;

  const chooseStudent = () =>
    jumpPage(navigation, 'select_student_join_class', {
      is_create_1v1: true,
      didSelectStudent(student, card) {
        setStudent(student);
        setCard(card);
        const category = categoryOf(card);
        // A former count must not pass over to another kind of card: 50 typed as a fee would
        // otherwise become 50 class hours. For time cards it can stay, since it is neither shown
        // nor sent.
        if (category !== 'duration') setCount(firstCount(category));
      },
    });
  const chooseCourts = async () =>
    setCourts((await openModal(ConflictSelectClassroomsModal, { chosen: courts })) ?? courts);

  const submit = useSubmit(async () => {
    if (!student?.id) return toast('请选择学员');
    if (!course?.id) return toast('请选择课程');
    // Hours begin at 1, but a fee has no first amount and must be typed; 0 counts as typed.
    if (category === 'fee' && count === undefined) return toast('请输入课消金额');
    const isForTime =
      category === 'duration' || config.support_card_categories?.includes('duration');
    // Spreading false or undefined adds nothing. With class_hour, a count of 1 and time cards
    // supported, this gives { class_hour: { count: 1 }, duration: {} }; a student with a time card
    // gives { duration: {} }.
    const support_card_categories: CardDeductions = {
      ...(category && category !== 'duration' && { [category]: { count } }),
      ...(isForTime && { duration: {} }),
    };
    // At most one of the two room fields has a value. Where several rooms can be set but none is
    // picked, classroom_id is undefined, so a room picked before booking was turned on, and still
    // held in room, is not sent.
    const created = await requestCreate1v1Class({
      student_id: student.id,
      course_id: course.id,
      student_card_id: card?.id,
      teacher_ids: idsOf(teachers),
      ...(hasCourts && courts.length
        ? { distributable_court_ids: courts.map(({ id }) => id) }
        : { classroom_id: hasCourts ? undefined : room?.id }),
      appointment_strategy: isBooked ? 'org_default' : 'disable',
      note: note || undefined,
      support_card_categories,
    });
    // With a given student the form goes back two pages in place of opening the new class.
    if (isGiven) leavePages(navigation, 2);
    else replacePage(navigation, 'class_detail', { class_id: created.class.id });
  });

  return (
    <Page dropsTyped right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <Rows>
          <PickedRow
            label="学员"
            placeholder="选择学员"
            onPress={isGiven ? undefined : chooseStudent}
          >
            {student && (
              <NameLine name={student.name} look={text.row}>
                {!!card?.card_type?.name && <Tag name={card.card_type.name} tone="grey" />}
              </NameLine>
            )}
          </PickedRow>
          <CourseRow placeholder="选择授课课程" value={course} onChange={setCourse} />
        </Rows>
        {appointment_system && <BookedRow isOn={isBooked} onChange={setBooked} />}
        <Rows>
          <TeachersRow
            label={isBooked ? '可选授课老师' : '默认授课老师'}
            placeholder={isBooked ? '选择老师(可多选)' : '选择老师(选填)'}
            value={teachers}
            onChange={setTeachers}
          />
          {hasCourts ? (
            <PickedRow
              {...roomWords(area_type, true)}
              value={courts.map(({ name }) => name).join('、')}
              onPress={chooseCourts}
            />
          ) : (
            <RoomRow {...roomWords(area_type)} value={room} onChange={setRoom} />
          )}
        </Rows>
        {category && category !== 'duration' && (
          <Rows>
            <ClassDeductionRow category={category} count={count} onChange={setCount} />
          </Rows>
        )}
        <LongText placeholder="请输入备注" value={note} onChange={setNote} />
      </Scroll>
    </Page>
  );
}

/** An amount is always typed. */
const firstCount = (category?: CardCategory) => (category === 'class_hour' ? 1 : undefined);

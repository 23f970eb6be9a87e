/*
 * Each row opens one picker over sample data and, apart from the read-only and card rows, keeps
 * the result in local state to show as its value. Handlers await `openModal` and then either skip
 * an empty answer or fall back with `??` to the value already held. Most rows are independent; the
 * joining row chains two modals, and the member row first requests today's lessons.
 */
import { useState } from 'react';
import { useModal } from '../app/useModal';
import { CustomUsedCountModal } from '../attendance/CustomUsedCountModal';
import { SelectLessonOpSignUserModal } from '../attendance/SelectLessonOpSignUserModal';
import { UsedCountAmountModal } from '../attendance/UsedCountAmountModal';
import { getUserNameStr } from '../common/CommonUtils/getUserNameStr';
import { Rows } from '../common/controls/Rows';
import { PickedRow } from '../common/form/PickedRow';
import { todayIs } from '../common/time/Day';
import { SelectStudentCardModal } from '../lessons/joining/SelectStudentCardModal';
import { SelectStudentJoinLessonInfoModal } from '../lessons/joining/SelectStudentJoinLessonInfoModal';
import { SelectStudentOriginLessonModal } from '../lessons/joining/SelectStudentOriginLessonModal';
import { requestLessonsByDay } from '../lessons/LessonApi/timetable';
import type { OrgMember } from '../org/OrgMember';
import type { Course } from '../resources/Course';
import { SelectCourseModal } from '../resources/SelectCourseModal';
import { SelectCoursesModal } from '../resources/SelectCoursesModal';

const card_type = { id: 1, name: '口才课卡', category: 'class_hour' as const };
const cards = [
  { id: 1, card_type, card_remain: '剩余12课时', card_remain_note: '有效期至2027-09-01' },
  { id: 2, card_type: { ...card_type, name: '通用储值卡' }, card_remain: '剩余360元' },
];
/**
 * Two row shapes share this list: class rows nest their id under `class`, while card rows have
 * `id` and `card_type` at the top.
 */
const classes = [
  { class: { id: 1, name: '少儿口才表达班' }, remain_desc: '剩余12课时' },
  { class: { id: 2, name: '周末口才班' }, remain_desc: '剩余3课时', org_name: '城东校区' },
  ...cards,
];
const lessons = [
  { id: 1, desc: '少儿口才表达班 第12节 09月19日 09:00-10:30' },
  { id: 2, desc: '少儿口才表达班 第11节 09月12日 09:00-10:30（已签到）', signed: true },
];
const bought = {
  create_time: 1_709_258_400,
  source_type: 'student_order_item' as const,
  category: 'class_hour' as const,
  lesson_count: 10,
};
/**
 * The amounts agree with each other: 150_000 bought 10 lessons, so one lesson is 150_000 / 10 =
 * 15_000, which the row below shows as 150.00元. Change them together.
 */
const income = {
  list: [{ amount: 15_000, student_card: cards[0] }],
  income_recognitions: [
    {
      order_rights: bought,
      order_rights_amount: 150_000,
      count: 1,
      amount: 15_000,
      recg_time: 1_709_634_600,
    },
  ],
};

/** What lessons, attendance and classes lend to other areas. */
export function JoiningPickers() {
  const openModal = useModal();
  const [typed, setTyped] = useState('');
  const [member, setMember] = useState<OrgMember>();
  const [course, setCourse] = useState<Partial<Course>>();
  const [courses, setCourses] = useState<Course[]>([]);
  const [paid, setPaid] = useState('');

  return (
    <Rows>
      <PickedRow
        label="本次扣课"
        value={typed}
        placeholder="自定义"
        onPress={async () => {
          const count = await openModal(CustomUsedCountModal, { count: 1, use_type: 'class_hour' });
          // An empty or missing count leaves the last one showing. The count is text, so '0' is
          // truthy and would be stored.
          if (count) setTyped(count);
        }}
      />
      <PickedRow
        label="课消详情"
        value="150.00元"
        onPress={() =>
          openModal(UsedCountAmountModal, {
            detail: income,
            can_change_sign_use_count_when_not_sign: true,
          })
        }
      />
      <PickedRow
        label="归属人"
        value={getUserNameStr(member)}
        placeholder="选择归属人"
        onPress={async () => {
          // Inside this handler `lessons` is today's fetched list and hides the sample `lessons`
          // above, which the joining row still uses.
          const { lessons = [] } = await requestLessonsByDay({ date: todayIs() }, 'lessons');
          const options = { lesson_id: lessons[0].id, selStudentMemberMan: member };
          // `??` keeps the present member when the modal gives back null or undefined.
          setMember((await openModal(SelectLessonOpSignUserModal, options)) ?? member);
        }}
      />
      <PickedRow
        label="课程"
        value={course?.name}
        placeholder="选择授课课程"
        onPress={async () => setCourse((await openModal(SelectCourseModal, { course })) ?? course)}
      />
      <PickedRow
        label="多门课程"
        value={courses.map(({ name }) => name).join('、')}
        placeholder="选择授课课程"
        onPress={async () =>
          setCourses(
            (await openModal(SelectCoursesModal, { chosen: courses, disabled_ids: [2] })) ??
              courses,
          )
        }
      />
      <PickedRow
        label="加入课节"
        value={paid}
        placeholder="用哪个班的课卡，从哪节课调出"
        onPress={async () => {
          // The first step chooses which class or card pays. Its answer only decides whether the
          // second step opens; it is not stored.
          const info = await openModal(SelectStudentJoinLessonInfoModal, {
            title: '陈思远用哪个班级的课卡',
            rows: classes,
          });
          // When `info` is empty, `&&` stops here and the second modal does not open, so `lesson`
          // is empty too and `paid` stays as it was.
          const lesson =
            info && (await openModal(SelectStudentOriginLessonModal, { rows: lessons }));
          if (lesson) setPaid(lesson.desc);
        }}
      />
      <PickedRow
        label="学员课卡"
        placeholder="选择关联的学员课卡"
        onPress={() => openModal(SelectStudentCardModal, { rows: cards })}
      />
    </Rows>
  );
}

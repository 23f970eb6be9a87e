import { expect, test, vi } from 'vitest';
import type { LessonRecord } from '../../../school/School';
import { expectTimetable } from '../../../test/expectTimetable';
import { app, logIn, openPage, school } from '../../../test/openPage';
import { changed, tenLessons } from '../../../test/tenLessons';
import { SelectDateModule } from '../../app/NativeUtils/modules';

type Ten = ReturnType<typeof tenLessons>;

/** From the menu of the third lesson. */
async function pick({ lesson_id }: Ten, operation: string) {
  await openPage('lesson_detail', { lesson_id });
  await app.tap('更多');
  await app.tap(operation);
}
/**
 * The button's label goes on with the number of people picked, so only its beginning is given.
 */
async function pickTeacher({ teacher }: Ten) {
  await app.tap('授课老师');
  await app.tap(teacher.name);
  await app.tap('确定(');
  await app.tap('保存');
}
async function pickFee() {
  await app.tap('每节课40元');
  await app.type('输入金额', '35');
  await app.tap('确定');
  await app.tap('提交');
}
async function suspend() {
  await app.type('输入停课原因(必填)', '台风');
  await app.tap('提交');
}

const feeOf = ({ support_card_categories: one }: LessonRecord) => one?.fee?.count;
const hasTeacher =
  ({ teacher }: Ten) =>
  ({ teachers }: LessonRecord) =>
    teachers.includes(teacher);
const hasFee = () => (lesson: LessonRecord) => feeOf(lesson) === 35;
const isSuspended = () => (lesson: LessonRecord) => !!lesson.suspended;

/**
 * `isNew` takes the sample first and the lesson second, because some predicates need to know, say,
 * which teacher was picked.
 */
interface Change {
  make: (ten: Ten) => Promise<void>;
  /** Tells which lessons have changed. */
  isNew: (ten: Ten) => (lesson: LessonRecord) => boolean;
}
const ONE = '只修改此课节';
const LATER = '同时修改本班后续所有课节';

const changes: Record<string, Change & { ranges: [one: string, later: string] }> = {
  teachers: {
    async make(ten) {
      await pick(ten, '修改老师');
      await pickTeacher(ten);
    },
    isNew: hasTeacher,
    ranges: [ONE, LATER],
  },
  room: {
    async make(ten) {
      await pick(ten, '修改教室');
      await app.tap('清除选择');
    },
    // Clearing the room is a choice in itself, so `make` has no button to save with and the range
    // question follows at once.
    isNew: () => (lesson) => !lesson.classroom,
    ranges: [ONE, LATER],
  },
  deductions: {
    async make(ten) {
      await pick(ten, '修改本节所扣课数');
      await pickFee();
    },
    isNew: hasFee,
    ranges: [ONE, LATER],
  },
  time: {
    // Skips the first two lessons to take the times of the third. Both ends move by 600 seconds,
    // so 06:00-06:30 becomes 06:10-06:40, the text expected in `ranges`.
    async make({ lesson_id, lessons: [, , { start_time, end_time }] }) {
      const wheel = vi.spyOn(SelectDateModule, 'show');
      await openPage('lesson_change_time', { lesson_id, start_time, end_time });
      wheel.mockImplementation((_, answer) => answer(start_time + 600));
      await app.tap('开始时间');
      await app.sees('06:10');
      wheel.mockImplementation((_, answer) => answer(end_time + 600));
      await app.tap('结束时间');
      await app.sees('06:40');
      await app.tap('提交');
    },
    isNew: () => (lesson) => new Date(lesson.start_time * 1000).getMinutes() === 10,
    ranges: [ONE, '同时修改后续重复课节为06:10-06:40'],
  },
  deletion: {
    async make(ten) {
      await pick(ten, '删除课节');
      await app.tap('继续删除');
    },
    // The sample's own list still holds the deleted lessons, so each can be looked up in the
    // school's list.
    isNew: () => (lesson) => !school.lessons.includes(lesson),
    ranges: ['只删除此课节', '同时删除本班后续所有课节'],
  },
};

/**
 * These have no `ranges`, as choosing the lessons has already settled which ones change.
 */
const several: Record<string, Change> = {
  teachers: {
    async make(ten) {
      await openPage('change_teacher', { lesson_ids: chosenOf(ten), teachers: [] });
      await pickTeacher(ten);
    },
    isNew: hasTeacher,
  },
  deductions: {
    async make(ten) {
      const { support_card_categories = {} } = ten.lessons[0];
      const lesson_ids = chosenOf(ten);
      await openPage('change_multi_lesson_consume', { lesson_ids, support_card_categories });
      await pickFee();
    },
    isNew: hasFee,
  },
  suspension: {
    async make(ten) {
      await openPage('suspend_lesson', { lesson_ids: chosenOf(ten), suspended: true });
      await suspend();
    },
    isNew: isSuspended,
  },
};
/**
 * The second and the sixth, which is why the expected string is `0100010000`.
 */
const chosenOf = ({ lessons }: Ten) => [lessons[1].id, lessons[5].id];

/**
 * Gives all lessons the same deductions, so that the row with 40 yuan which `pickFee` taps is
 * there whichever lesson is opened.
 */
function prepare() {
  const ten = tenLessons(school);
  for (const one of [ten.of, ...ten.lessons]) {
    one.support_card_categories = { class_hour: { count: 1 }, fee: { count: 40 } };
  }
  return ten;
}
async function reaches({ make, isNew }: Change, places: string, range?: string) {
  const ten = prepare();
  await make(ten);
  if (range) await app.tap(range);
  // Polled, since the last tap returns before the change has necessarily been stored.
  await expect.poll(() => changed(ten.lessons, isNew(ten))).toBe(places);
  expectTimetable(school);
}

test.for(Object.entries(changes))('one of ten lessons alone: %s', ([, change]) =>
  reaches(change, '0010000000', change.ranges[0]),
);
// The third lesson and those after it, except the fourth and the eighth, which are signed and keep
// what they had.
test.for(Object.entries(changes))('with all later ones that are not signed: %s', ([, change]) =>
  reaches(change, '0010111011', change.ranges[1]),
);

/** An academic admin who looks after nothing but the third lesson. */
function standIn({ lessons }: Ten) {
  const staff = school.staff.find((one) => one.org_id === 3 && one.roles[0] === '教务')!;
  const nothing = { student_ids: [], course_ids: [], location_ids: [] };
  // With empty lists, this scope covers no students, courses or locations. Teaching the third
  // lesson is what links this person to it.
  school.scopes.push({ staff, scope: 'subset_courses', can_view_out: false, ...nothing });
  lessons[2].teachers = [staff];
  logIn(staff.user_id);
}
// No range is passed, so nothing would answer a question. If one came up, the change would never
// be sent and the poll would fail.
test.for(Object.entries(changes))('who stands in isn’t asked about later ones: %s', ([, change]) =>
  reaches(
    {
      ...change,
      async make(ten) {
        standIn(ten);
        await change.make(ten);
      },
    },
    '0010000000',
  ),
);

test.for(Object.entries(several))('those that were chosen in a list: %s', ([, change]) =>
  reaches(change, '0100010000'),
);

test('a suspension is for one, without a question', () =>
  reaches(
    {
      async make(ten) {
        await pick(ten, '停本节课');
        await suspend();
      },
      isNew: isSuspended,
    },
    '0010000000',
  ));

/*
 * Checks for many kinds of records that editing one field leaves the others alone. Each entry of
 * `edits` prepares a record in the sample school and tells how to reach its form, and the one test
 * at the end runs them all. There, a colleague's change comes in between opening the form and
 * saving it, so a form that sends back what it once loaded is caught. Records are compared as
 * plain facts, without regard to order.
 */
import { omit, sortBy } from 'es-toolkit';
import { expect, test } from 'vitest';
import { app, openPage, school } from './openPage';

interface Edit {
  /** Opens the page on which the record is edited. */
  open: () => Promise<unknown>;
  /** What leads from there to the form. */
  taps: string[];
  /**
   * Asked anew each time and not kept, as saving may put another object in the place of the old
   * one.
   */
  record: () => object;
  /** What it holds before, so that nothing is as in a new one. */
  full?: object;
  /** What a colleague changes while the form is open, where several people edit the record. */
  theirs?: object;
  /** The text that is changed, as the form and the record name it. */
  change: [field: string, key: string];
  /**
   * The label of the button that saves. Left out, it is 提交.
   */
  save?: '保存' | '确定';
  /** What rightly changes with it. */
  follows?: string[];
}

/**
 * The first row that belongs to org 3. The sample school must have one, as nothing checks for it
 * here.
 */
const ofOrg = <Row extends { org_id?: number }>(rows: Row[]) =>
  rows.find((one) => one.org_id === 3)!;
const attachments = [{ type: 'image', file_key: 'sample-star', url: '/api/files/sample-star' }];
/**
 * One more than in `attachments`, so that a colleague's list can be told from the one the form has
 * loaded.
 */
const two = [...attachments, { type: 'image', file_key: 'b', url: '/api/files/b' }];

/**
 * A function, so that the category is looked up in the school only when an entry is prepared.
 */
const scores = () => ({
  org_only_visible: true,
  content: '配色大胆',
  category: ofOrg(school.scoreCategories),
  total_score: 120,
  attachments,
});
/** Where a few words are enough, as the AI goes on from there. */
const REVIEW = '写下几个关键词，AI 可帮你润色';
const menu = ['更多', '编辑'];

/** Every form that sends a whole record back. */
const edits: Record<string, () => Edit> = {
  'scores of a lesson'() {
    const one = school.transcripts.find(({ lesson }) => lesson)!;
    const open = () => openPage('transcripts_detail', { transcript_id: one.id });
    return {
      open,
      taps: menu,
      // The very object found above, so the test sees an edit only if saving changes it in place.
      // That holds wherever `record` just returns `one`.
      record: () => one,
      full: scores(),
      theirs: { content: '构图大胆', scores: one.scores.map((row) => ({ ...row, score: 90 })) },
      change: ['输入名称', 'title'],
    };
  },
  'score of a student'() {
    const one = school.transcripts.at(-1)!;
    const open = () => openPage('student_transcript_detail', { transcript_id: one.id });
    // Makes it the record of a single student: the lesson is taken away and one row of scores is
    // left. Fields set to undefined vanish from the comparison, as JSON leaves them out.
    const full = { ...scores(), lesson: undefined, scores: one.scores.slice(0, 1) };
    return {
      open,
      taps: menu,
      record: () => one,
      full,
      theirs: { total_score: 150, attachments: [] },
      change: ['输入名称', 'title'],
    };
  },
  'kind of scores'() {
    const one = ofOrg(school.scoreCategories);
    const open = () => openPage('score_category');
    const full = { total_score: 50 };
    return {
      open,
      taps: [one.title, '编辑'],
      record: () => one,
      full,
      theirs: { total_score: 80 },
      change: ['输入名称', 'title'],
    };
  },
  review() {
    const [one] = school.moments.teacher_review;
    // This page finds a review by lesson and student, not by an id of its own.
    const ids = { lesson_id: one.lesson!.id, student_id: one.student.id };
    const open = () =>
      openPage('teacher_review_and_student_works_detail', { type: one.type, ...ids });
    return {
      open,
      taps: menu,
      record: () => one,
      full: { attachments },
      theirs: { attachments: two },
      change: [REVIEW, 'content'],
    };
  },
  work() {
    const [one] = school.moments.student_works;
    const ids = { student_works_id: one.id };
    const open = () =>
      openPage('teacher_review_and_student_works_detail', { type: one.type, ...ids });
    return {
      open,
      taps: menu,
      record: () => one,
      full: { attachments },
      theirs: { attachments: two },
      change: [REVIEW, 'content'],
    };
  },
  'internal note'() {
    // Runs the entry below with all its preparations and swaps only `full`. The record is thus not
    // meant for the moments, and contact method and attachments stay as the sample has them.
    return { ...edits['follow-up record'](), full: { save_to_moment: undefined } };
  },
  'follow-up record'() {
    const [one] = school.moments.student_activity;
    // The page is a list, and with one record left there is only one 更多 to tap.
    school.moments.student_activity = [one];
    const about = { student_id: one.student.id, type: 'student' };
    const open = () => openPage('student_activity_list', about);
    const full = { contact_method: '电话', save_to_moment: true, attachments };
    return {
      open,
      taps: menu,
      record: () => one,
      full,
      theirs: { attachments: two },
      change: ['跟进记录', 'content'],
    };
  },
  'talk with a lead'() {
    const one = school.leadActivities.findLast(({ lead }) => lead.org_id === 3)!;
    // Leaves this talk as the only one, so that its text and its menu can't be mixed up with those
    // of another.
    school.leadActivities = [one];
    // Opens the menu by itself, which is why `taps` starts at 编辑. The page has several places
    // labelled 更多, and the first in the document is clicked directly. Such a query doesn't wait,
    // so the talk must be on screen before.
    async function open() {
      await openPage('leads_detail', { leads_id: one.lead.id });
      await app.sees(one.content);
      document.querySelectorAll<HTMLElement>('[aria-label=更多]')[0].click();
    }
    const by = school.staff.find(({ org_id, user_id }) => org_id === 3 && user_id === 1);
    const full = { by, contact_method: '电话', next_follow_time: 1_900_000_800, attachments };
    return {
      open,
      taps: ['编辑'],
      record: () => one,
      full,
      theirs: { contact_method: '微信', attachments: two },
      change: ['跟进记录', 'content'],
    };
  },
  'talk with a friend in WeChat Work'() {
    const one = school.friendTalks.findLast(({ friend }) => friend.org_id === 3)!;
    school.friendTalks = [one];
    const { external_userid } = one.friend;
    const by = school.staff.find(({ org_id, user_id }) => org_id === 3 && user_id === 1);
    // Without `theirs`, nothing changes while the form is open, and the test only checks that the
    // form keeps what was there.
    return {
      open: () => openPage('wechat_work_contact_detail', { external_userid }),
      taps: menu,
      record: () => one,
      full: { by, contact_method: '电话', attachments },
      change: ['跟进记录', 'content'],
    };
  },
  'field of students'() {
    const one = school.studentFields.find(({ title }) => title === '身高')!;
    // The field may be far down the page, so it is scrolled to before it is tapped.
    async function open() {
      await openPage('custom_student_fields');
      await app.scrollTo('编辑身高');
    }
    return {
      open,
      taps: ['编辑身高'],
      record: () => one,
      full: { description: '光脚量' },
      theirs: { unit: '米' },
      change: ['输入名称', 'title'],
      save: '确定',
    };
  },
  'form for newcomers'() {
    const one = ofOrg(school.smartForms);
    const open = () => openPage('smart_form');
    // The colleague later takes the salesman away again. The form has still loaded one and must
    // not bring him back.
    const full = { salesman: ofOrg(school.staff) };
    return {
      open,
      taps: [one.title, ...menu],
      record: () => one,
      full,
      theirs: { description: '暑期班', salesman: undefined },
      change: ['输入活动标题', 'title'],
    };
  },
  student() {
    const [one] = school.students;
    const open = () => openPage('student_information', { student_id: one.id });
    // Choices are stored by the ids of their options, so these are looked up in the field instead
    // of being written down here.
    const [way, talents] = ['custom_5', 'custom_6'].map(
      (key) => school.studentFields.find(({ refer_key }) => refer_key === key)!.options!,
    );
    // Fills the custom fields, with one option for `custom_5` and all but the first for
    // `custom_6`. The colleague changes `custom_1` alone, inside the same `more`, so a form that
    // returned `more` as loaded would undo that.
    const more = {
      wechat_username: 'chen_siyuan',
      custom_1: '外婆',
      custom_2: '花生过敏',
      custom_3: '120.5',
      custom_4: '2026-09-01',
      custom_5: [way[1].id],
      custom_6: talents.slice(1).map(({ id }) => id),
    };
    return {
      open,
      taps: ['编辑'],
      record: () => one,
      full: { more },
      theirs: { more: { ...more, custom_1: '爷爷' } },
      change: ['就读学校', 'school'],
    };
  },
  class() {
    const one = ofOrg(school.classes);
    const open = () => openPage('change_class_setting', { class_id: one.id });
    const full = { note: '带水杯' };
    return {
      open,
      taps: ['修改班级基本信息'],
      record: () => one,
      full,
      theirs: { note: '带画笔' },
      change: ['请输入班级名', 'name'],
    };
  },
  'content of a lesson'() {
    const one = school.contents.findLast(({ lesson }) => lesson.org_id === 3)!;
    const open = () => openPage('lesson_content_detail', { lesson_id: one.lesson.id });
    // Needs its type spelled out: on its own, the array would be taken for a `string[]` and not
    // for the pair that `Edit` asks for.
    const change: Edit['change'] = ['输入本课节上课内容或者备注(学生可见)', 'content'];
    return {
      open,
      taps: ['编辑'],
      record: () => one,
      full: { attachments },
      theirs: { topic: '第二课' },
      change,
    };
  },
  homework() {
    const one = ofOrg(school.assignments);
    const open = () => openPage('assignment_detail', { assignment_id: one.id });
    const full = { deadline: 1_900_000_800, attachments };
    return {
      open,
      taps: menu,
      record: () => one,
      full,
      theirs: { content: '画两张', deadline: 1_900_100_000 },
      change: ['输入作业标题', 'title'],
    };
  },
  'correction of homework'() {
    const one = school.homeworks.find(({ correction }) => correction)!;
    const open = () => openPage('homework_detail', { homework_id: one.id });
    const change: Edit['change'] = [REVIEW, 'content'];
    // Read from the homework each time, so a correction that is replaced as a whole is found as
    // well.
    const record = () => one.correction!;
    // Correcting again rightly renews the time, the person and the description, so these three are
    // left out of the comparison.
    return {
      open,
      taps: ['批复操作', '编辑'],
      record,
      full: { attachments },
      theirs: { attachments: two, display_value: '1' },
      change,
      follows: ['time', 'by', 'desc'],
    };
  },
  'message to parents'() {
    const one = school.notices.find(({ sent }) => !sent)!;
    const open = () => openPage('wechat_mass_detail', { wechat_mass_id: one.id });
    // Seconds, counted from now, so the time to send lies two hours ahead whenever the test runs.
    // The colleague moves it a day further, to 26 hours ahead.
    const full = { feedback: true, send_time: Math.floor(Date.now() / 1000) + 7200, attachments };
    return {
      open,
      taps: ['修改', '重新编辑'],
      record: () => one,
      full,
      theirs: { send_time: full.send_time + 86_400, feedback: false },
      change: ['输入群发内容', 'content'],
    };
  },
  'card type'() {
    const one = ofOrg(school.cardTypes);
    const open = () => openPage('card_type_detail', { card_type_id: one.id });
    // Sets a limit of each sort. The colleague then empties the one on courses, and the empty list
    // has to survive although the form has loaded an id.
    const full = {
      note: '一年内用完',
      ignore_renew_notify: true,
      limited_course_ids: [ofOrg(school.courses).id],
      limited_learning_station_ids: [ofOrg(school.stations).id],
      limited_org_ids: [3],
    };
    return {
      open,
      taps: menu,
      record: () => one,
      full,
      theirs: { note: '两年内用完', limited_course_ids: [] },
      change: ['如：常规课时卡', 'name'],
      save: '保存',
    };
  },
  price() {
    // Leaves one price in the whole school, so the page has a single one to edit and `record` can
    // simply take the first.
    school.specs = school.specs.filter(({ name }) => name === '年度套餐').slice(0, 1);
    const [{ card_type }] = school.specs;
    return {
      open: () => openPage('card_type_detail', { card_type_id: card_type.id }),
      taps: ['编辑'],
      record: () => school.specs[0],
      theirs: { price: 7200 },
      change: ['用于区分规格的名称', 'name'],
    };
  },
  goods() {
    const one = school.goods.find(({ title }) => title === '尤克里里')!;
    const open = () => openPage('sundry_detail', { sundry_id: one.id });
    const full = { unit: '把', note: '送琴包', category: ofOrg(school.sundryCategories) };
    return {
      open,
      taps: ['编辑'],
      record: () => one,
      full,
      theirs: { note: '送调音器', unit_amount: 39_900 },
      change: ['请输入杂费名字', 'title'],
      save: '保存',
    };
  },
  'gift for points'() {
    const one = ofOrg(school.pointGoods);
    const open = () => openPage('reward_point_goods_detail', { reward_point_goods_id: one.id });
    const full = { description: '免一次作业', detail_images: attachments };
    return {
      open,
      taps: menu,
      record: () => one,
      full,
      theirs: { description: '免两次作业' },
      change: ['请输入商品名称', 'name'],
    };
  },
  'offer to parents'() {
    const one = ofOrg(school.cardGoods);
    const open = () => openPage('card_type_goods_list');
    // `ratio` and `group` are taken off the offer. `choice` is set whole, as `Object.assign`
    // doesn't merge what is nested, and so is the colleague's, which raises the limit from 1 to 2.
    const full = { choice: { classes: [], limit: 1 }, ratio: undefined, group: undefined };
    return {
      open,
      taps: [one.name, '编辑'],
      record: () => one,
      full,
      theirs: { note: '送画具', choice: { classes: [], limit: 2 } },
      change: ['请输入商品名称', 'name'],
      save: '确定',
    };
  },
  'gift for a trial'() {
    return {
      // The page is the form itself, so there is nothing to tap on the way.
      open: () => openPage('trial_lesson_appointment_update'),
      taps: [],
      record: () => school.orgs.find(({ id }) => id === 3)!.trial_guide!,
      theirs: { salesman: undefined },
      change: ['比如赠送2课时+定制学习方案', 'text'],
    };
  },
  'income or expense'() {
    // Looks for the last payment with an entry each time. The id is among the things that follow,
    // so after saving this may be another payment than the one that was opened.
    const record = () => school.payments.findLast(({ entry }) => entry)!;
    const open = () => openPage('payment_detail', { payment_id: record().id });
    return {
      open,
      taps: menu,
      record,
      full: { note: '含物业费', attachments },
      theirs: { note: '不含物业费', account: ofOrg(school.accounts) },
      change: ['请输入商品描述', 'subject'],
      follows: ['id', 'written', 'replaces', 'reconciled'],
    };
  },
  account() {
    const one = ofOrg(school.accounts);
    const open = () => openPage('finance_account_detail', { account_id: one.id });
    const full = { owner: '李老师', note: '每周一清点' };
    return {
      open,
      taps: ['修改'],
      record: () => one,
      full,
      theirs: { owner: '王老师' },
      change: ['输入账户名称', 'name'],
      save: '保存',
    };
  },
  classroom() {
    const one = ofOrg(school.classrooms);
    const open = () => openPage('classroom');
    // The colleague clears the site and adds a note, so the test covers a value that goes and one
    // that comes.
    const full = { learning_station: ofOrg(school.stations) };
    return {
      open,
      taps: [one.name, '编辑'],
      record: () => one,
      full,
      theirs: { note: '有投影仪', learning_station: undefined },
      change: ['输入教室名字', 'name'],
      save: '保存',
    };
  },
  site() {
    const one = ofOrg(school.stations);
    const open = () => openPage('learning_station_list');
    // The colleague removes the attachments, and the form must not put back the one it knows.
    const full = { note: '地铁站旁', attachments };
    return {
      open,
      taps: [one.name, '编辑'],
      record: () => one,
      full,
      theirs: { note: '地铁站对面', attachments: [] },
      change: ['输入教学点名字', 'name'],
      save: '保存',
    };
  },
  course() {
    const one = ofOrg(school.courses);
    // The page is told type, id and name, as it isn't for courses alone.
    const open = () => openPage('class_group_list', { type: 'course', id: one.id, name: one.name });
    return {
      open,
      taps: ['编辑'],
      record: () => one,
      theirs: { note: '零基础' },
      change: ['课程名称，如少儿美术、英语', 'name'],
    };
  },
};

/** What a record holds, in any order, with the ids of those that it refers to. */
function factsOf(record: object) {
  // Anything nested that has an id is cut down to that id: `{ id: 7, salesman: { id: 4, name: 'A'
  // } }` becomes `{ id: 7, salesman: 4 }`. The record itself comes with an empty key and is
  // thereby spared, or only its id would be left.
  const text = JSON.stringify(record, (key, value) => (key && value?.id) || value);
  // Sorts lists by the JSON of their members, inner lists before outer ones, so `[3, 1]` and `[1,
  // 3]` count as equal.
  const { entry, ...facts } = JSON.parse(text, (_, value) =>
    Array.isArray(value) ? sortBy(value, [JSON.stringify]) : value,
  );
  // What a payment keeps in its `entry` is lifted up beside the rest, so that `change` and
  // `follows` can name it directly. Where both have a key, the entry's value wins.
  return { ...facts, ...entry };
}

test.each(Object.entries(edits))(
  '%s: an edit keeps whatever was not touched, as it is by then, and tells nobody',
  async (_, given) => {
    // Only here is the entry prepared, so its lookups and its changes to the school happen within
    // its own test.
    const { open, taps, record, full, theirs, change, save = '提交', follows = [] } = given();
    const [field, key] = change;
    // Has to come before the page opens, or the form would load the record without these values.
    Object.assign(record(), full);
    // A plain number, which stays as it is when messages are added later.
    const { length } = school.messages;
    await open();
    for (const text of taps) {
      await app.tap(text);
      if (text === '更多') await app.sees('取消'); // the page below may have an "编辑", too
    }
    await app.type(field, '改过的');
    // Comes after the form has loaded and before it is saved. `before` is taken only afterwards
    // and so includes the colleague's change.
    Object.assign(record(), theirs);
    const before = factsOf(record());
    await app.tap(save);
    // Saving takes a while, so the record is asked until the new text is there. Only then is the
    // rest worth comparing.
    await expect.poll(() => factsOf(record())[key]).toBe('改过的');
    // For the kind of scores, the form loads a total of 50 and the colleague makes it 80. After
    // the title is saved, the total must be 80: a form that sent its 50 along would fail here.
    expect(omit(factsOf(record()), follows)).toEqual(omit({ ...before, [key]: '改过的' }, follows));
    expect(school.messages).toHaveLength(length); // nobody hears of it
  },
);

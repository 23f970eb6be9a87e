/*
 * These tests open the student pages in the test app, tap what a user would tap, and check both
 * what is shown and what has changed in the shared school data. Most of them edit school.students
 * or log in as another person before the page opens, since the page loads its data as it opens.
 * The first test replaces the server's answer outright. Several check that a button is absent, and
 * they first wait for some text of the loaded page, because a page still loading would pass such a
 * check as well.
 */
import { expect, test } from 'vitest';
import { pause } from '../../../school/timetable/pauses';
import { app, logIn, openPage, school } from '../../../test/openPage';

/**
 * Serves both to replace the answer of this request and to count how often it was sent.
 */
const DETAIL = 'GET /students/detail';
const student = { id: 1, name: '顾一宁', new_status: 'in_progress' };
/**
 * Builds a class entry as a card lists it; what is passed as more lands inside current_class, so
 * named(1, 'x', { deleted: true }) marks the class itself.
 */
const named = (id: number, name: string, more = {}) => ({ id, current_class: { name, ...more } });

test('classes that are over are folded, and one that runs without a card asks for one', async () => {
  // last_action_type belongs to the entry and not to its current_class, so it is spread in beside
  // the result of named.
  const left = { ...named(1, '声乐体验班', { deleted: true }), last_action_type: 'quit' };
  app.answer(DETAIL, () => ({
    student,
    student_cards: [
      { id: 5, card_type: { name: '综合储值卡' }, bind_streams: [left, named(2, '钢琴一对一')] },
      {
        bind_streams: [
          named(3, '硬笔书法二年级班', { closed: true }),
          named(4, '硬笔书法三年级班'),
        ],
      },
      { id: 6, card_type: { name: '创意美术' } },
    ],
  }));
  await openPage('student_detail', { student_id: 1001 });
  await app.sees('钢琴一对一');
  // The second zero holds because the answer carries no view_config, which leaves the menu without
  // entries and so hides its button.
  expect([app.count('声乐体验班'), app.count('更多')]).toEqual([0, 0]);
  await app.tap('1个班级已结束');
  await app.sees('（已退班）');
  await app.tap('隐藏结束的班级');
  await app.misses('声乐体验班');
  await app.sees('去分班');
  await app.tap('去办卡');
  await app.sees('选择要关联的学员课卡');
});

test('a student who pauses comes back when the user confirms it', async () => {
  // The pause takes seconds, not milliseconds, and starts a minute ago so that it is already
  // running.
  pause(school, school.students[0], { time: Date.now() / 1000 - 60, note: '脚踝扭伤' });
  await openPage('student_detail', { student_id: 1001 });
  await app.sees('脚踝扭伤');
  await app.tap('取消休学');
  await app.sees('确定复课？复课后将自动恢复之前加入的班级。');
  await app.tap('确定');
  await app.misses('当前学员休学中');
});

test('whoever is to be erased is told of the better way, and then of all that goes', async () => {
  const [first] = school.students;
  first.note = ''; // it would have a button of the same name
  await openPage('student_detail', { student_id: first.id });
  await app.tap('更多');
  await app.tap('抹除学员数据');
  await app.tap('转为历史学员');
  // The first request came from opening the page and the second from the reload after the change.
  // Waiting for it makes sure the next erasing sees the status history and takes the shorter
  // question.
  await expect.poll(() => app.requests(DETAIL)).toHaveLength(2);
  expect(first.new_status).toBe('history');
  await app.tap('更多');
  await app.tap('抹除学员数据');
  await app.tap('确定');
  await app.tap('确认抹除');
  await app.windowClosed();
  expect(school.students).not.toContain(first);
});

test('a number is chosen by whose it is', async () => {
  school.students[0].mobiles = [
    { mobile: '13900001001', relation: '妈妈' },
    { mobile: '13700000000', relation: '' },
  ];
  await openPage('student_detail', { student_id: 1001 });
  await app.tap('电话');
  await app.sees('妈妈:13900001001(默认)');
  await app.sees('13700000000');
});

test('a teacher is led to no money, which they would be refused', async () => {
  logIn(2);
  await openPage('student_detail', { student_id: 1001 });
  await app.sees('签到记录');
  expect([app.count('电子钱包'), app.count('办理报名')]).toEqual([0, 0]);
  await app.tap('少儿编程年卡');
  await app.sees('的课卡详情');
  expect(app.count('办续费')).toBe(0);
});

test('of a student at another campus, only what can be done from here is offered', async () => {
  // Looks for someone of campus 4 who is still enrolled; the later checks rest on both conditions.
  const there = school.students.find(
    (one) => one.org_id === 4 && one.new_status === 'in_progress',
  )!;
  there.note = ''; // as above
  const student_id = there.id;
  for (const page of ['student_activity_list', 'student_transcript_list'] as const) {
    await openPage(page, { student_id, student_name: '', type: 'student' });
    await app.sees('暂无');
    expect(app.count('添加')).toBe(0);
  }
  await openPage('student_detail', { student_id });
  await app.sees('签到记录');
  const refused = ['报名记录', '电子钱包', '办理报名', '去分班'];
  // Filtering down to the labels that do appear makes a failure name them.
  expect(refused.filter((one) => app.count(one))).toEqual([]);
  await app.tap('更多');
  await app.sees('抹除学员数据');
  expect(['转校', '合并学员', '家长绑定'].filter((one) => app.count(one))).toEqual([]);
});

test('which card pays for a class is no question for a teacher', async () => {
  const [student] = school.students;
  // The membership must be current and its class still open, or the page would fold the class away
  // instead of asking for a card.
  const member = school.classes
    .flatMap(({ members }) => members)
    .find((one) => one.student === student && !one.left && !one.class.closed)!;
  member.card = undefined;
  const offered = async (person: number) => {
    logIn(person);
    await openPage('student_detail', { student_id: student.id });
    await app.sees('未录入办卡信息');
    const isAsked = app.count('去办卡') > 0;
    await openPage('class_record', { stream_id: member.id });
    await app.sees('加入「');
    return [isAsked, app.count('关联学员课卡') > 0];
  };
  // The array awaits its items one after the other, which matters because both runs change who is
  // logged in.
  expect([await offered(1), await offered(2)]).toEqual([
    [true, true],
    [false, false],
  ]);
});

/*
 * Walks through the staff browser in its two uses, managing staff and picking somebody. Picking is
 * tried both with a callback from the page that asked and in a window of its own, where an event
 * carries the answer. The last case gives the page its rows beforehand and checks when it turns to
 * the server. The requests to the list endpoint show which levels were loaded and for what
 * purpose.
 */
import { useNavigation } from '@react-navigation/native';
import { expect, test } from 'vitest';
import { app, logIn, openPage, openScreen, school } from '../../../test/openPage';
import { emit, listen } from '../../app/events';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import type { StaffMember } from '../StaffMember';

const LIST = 'GET /staff/list';
const CAMPUS = '青屿·前滩校区';

/**
 * Filled by the callback in `Opener` and read in the test that picks through it.
 */
const picked: StaffMember[] = [];
/**
 * Plays the page that asks for somebody: it opens the browser with a callback among the params and
 * stays below it, so 打开 is visible again once all levels are closed.
 */
function Opener() {
  const navigation = useNavigation();
  const options = {
    dest_org_id: 1,
    title: '选择员工作为校长',
    is_selected: true,
    selectedStaff: (member: StaffMember) => picked.push(member),
  };
  return <Text onPress={() => jumpPage(navigation, 'staff_browser', options)}>打开</Text>;
}

test('browsing goes down to a campus, where staff have their details and can be added', async () => {
  logIn(1, 1);
  await openPage('staff_browser', { dest_org_id: 1, title: '青屿教育集团' });
  await app.sees('总校长助理');
  await app.tap(CAMPUS);
  await app.sees('新建员工');
  const staff = school.staff.filter(({ org_id }) => org_id === 5);
  await app.sees(`共${staff.length}名`);
  // Each level loads its own org, and both requests say that the staff are being managed.
  expect(app.requests(LIST)).toEqual([
    { org_id: 1, staff_manage: true },
    { org_id: 5, staff_manage: true },
  ]);

  await app.tap(staff[1].name);
  await app.sees('员工详情');
  await app.sees(staff[1].mobile);
  // Changed in the data only, so the list can show the new name only if it loads again after the
  // details are closed.
  staff[1].name = '新名字';
  await app.tap('关闭');
  await app.sees('新名字');
});

test('whoever is picked goes to the page that asked, and all levels close', async () => {
  logIn(1, 1);
  await openScreen(Opener);
  await app.tap('打开');
  await app.sees(CAMPUS);
  await app.tap(CAMPUS);
  // The first level was opened without a close button, so seeing one means that the campus level
  // is there.
  await app.sees('关闭');
  const [member] = school.staff.filter(({ org_id }) => org_id === 5);
  await app.tap(member.name);
  await app.sees('打开');
  expect(picked).toMatchObject([{ id: member.id, user_id: member.user_id }]);
  // When somebody is picked, `staff_manage` is left out altogether.
  expect(app.requests(LIST)).toEqual([{ org_id: 1 }, { org_id: 5 }]);
});

test('a picker in a window of its own tells who was picked, and closes it', async () => {
  logIn(1, 1);
  const heard: StaffMember[] = [];
  const subscription = listen('refresh_select_staff', (member) => heard.push(member));
  // No `selectedStaff` is passed here, which makes the page answer by the event.
  await openPage('staff_browser', { dest_org_id: 1, is_selected: true });
  await app.tap(CAMPUS);
  await app.sees('关闭');
  const [member] = school.staff.filter(({ org_id }) => org_id === 5);
  await app.tap(member.name);
  await app.windowClosed();
  expect(heard).toMatchObject([{ id: member.id }]);
  // Ends the listening, so that picks made later don't land in `heard`.
  subscription.remove();
});

test('a level that is known already asks for nothing until somebody has been added', async () => {
  const items = [{ id: 1, user_id: 1, name: '', mobile: '13800000009', avatar_uri: '' }];
  await openPage('staff_browser', { dest_org_id: 3, items });
  await app.sees('13800000009'); // for want of a name
  expect(app.requests(LIST)).toEqual([]);
  // The given rows serve the first load only. This event sends the page to the server, whose
  // answer doesn't have this person.
  emit('refresh_staff_browser');
  await app.misses('13800000009');
  // Rows passed in from outside keep the button hidden, even after the reload.
  expect(app.count('新建员工')).toBe(0);
});

/*
 * Sends card type requests to a sample school and checks the answers and the records behind them:
 * what campuses see of shared types, what groups accept as payment, and which limits are allowed.
 * Each test makes its own school, logs in at an org before asking, and changes `records` directly
 * where it needs a special case.
 */
import { expect, test } from 'vitest';
import { askSchool } from '../../test/askSchool';

test('card types of the headquarters are sold where they apply, and changed at home', async () => {
  const school = askSchool();
  const { cardTypes, orgs } = school.records;
  const shared = cardTypes.find(({ org_id }) => org_id === 1)!;
  const [near, far] = [3, 4];
  // Logs in anew on each call and stays there, so requests after it are made from the org that was
  // listed last.
  const listed = async (org: number) => {
    school.logIn(1, org);
    const { card_types } = await school.get('/card_types/all');
    return card_types.find(({ id }: { id: number }) => id === shared.id);
  };
  shared.limited_org_ids = [near];
  expect(await listed(near)).toMatchObject({ shared: true });
  expect(await listed(far)).toBeUndefined();
  shared.limited_org_ids = []; // no limit
  expect(await listed(far)).toMatchObject({ shared: true });

  const card_type_id = shared.id;
  // The session is still at `far`, which may look at the shared type and its prices. The menu is
  // empty because the type belongs to another org.
  expect(await school.get('/card_types/detail', { card_type_id })).toMatchObject({ menu: [] });
  const { specs } = await school.get('/card_types/specs', { card_type_id });
  expect(specs.length).toBeGreaterThan(1);
  const edit = { card_type_id, name: '改名', ignore_renew_notify: false };
  // Selling a shared type isn't enough to change it: the edit looks for it with typeOf, not with
  // typeToSell.
  expect(await school.post('/card_types/edit.json', edit)).toMatchObject({ status: 404 });
  const outside = orgs.find(({ id }) => id === 6)!;
  // Makes sure that the sample org has nothing above it; otherwise the check below would prove
  // little.
  expect(outside.parent_id).toBeUndefined();
  school.logIn(4, outside.id);
  expect((await school.get('/card_types/all')).card_types).not.toContainEqual(
    expect.objectContaining({ id: shared.id }),
  );
});

test('a card for a time that the headquarters sells pays for the groups of its campuses', async () => {
  const school = askSchool();
  const of = school.records.classes.find(({ org_id, type }) => org_id === 3 && type === 'group')!;
  // Set to hours alone, so that the added `duration` can be seen after the request.
  of.support_card_categories = { class_hour: { count: 1 } };
  school.logIn(1, 1);
  await school.post('/card_types/duration/create.json', { name: '通用月卡' });
  expect(of.support_card_categories).toEqual({ class_hour: { count: 1 }, duration: {} });
});

test('card types are limited to what their org has', async () => {
  const school = askSchool();
  const { courses, stations, cardTypes } = school.records;
  school.logIn(1, 3);
  const [own, foreign] = [3, 6].map((org) => courses.find(({ org_id }) => org_id === org)!);
  const create = (limits: object) =>
    school.post('/card_types/class_hour/create.json', { name: '新卡', ...limits });
  const count = cardTypes.length;
  // One foreign course is enough for a refusal, even beside one of the org's own.
  expect(await create({ limited_course_ids: [own.id, foreign.id] })).toMatchObject({ status: 404 });
  expect(await create({ limited_org_ids: [6] })).toMatchObject({ status: 404 });
  // Both refusals came before the push, so no card type was left behind.
  expect(cardTypes).toHaveLength(count);
  const limits = {
    limited_course_ids: [own.id],
    limited_learning_station_ids: [stations.find(({ org_id }) => org_id === 3)!.id],
  };
  const { card_type_id } = await create(limits);
  // The course goes after the card type was limited to it. The edit below sends its id again and
  // has to pass, since checkLimits accepts ids that were there before.
  courses.splice(courses.indexOf(own), 1);
  const edit = { card_type_id, name: '新名', ...limits };
  expect(await school.post('/card_types/edit.json', edit)).toMatchObject({ status: 200 });
  const { card_type } = await school.get('/card_types/detail', { card_type_id });
  expect(card_type.avl_courses_name).toBe('已删除'); // it isn't for all courses now
});

/*
 * Runs both pickers of teaching sites against the test app and looks at what they close with. The
 * first test covers a single choice and its clearing, the second a choice of several in which one
 * row is disabled.
 */
import { expect, test } from 'vitest';
import { app, school } from '../../test/openPage';
import { tryModal } from '../../test/tryModal';
import { SelectLearningStationModal } from './SelectLearningStationModal';
import { SelectLearningStationsModal } from './SelectLearningStationsModal';

const LIST = 'GET /learning_station/list';

/**
 * A row's text runs its parts together, so name and address are compared without a gap.
 */
const ticked = () =>
  [...document.querySelectorAll('[role=option][aria-selected=true]')].map((row) => row.textContent);

test('one site is picked, or none after all', async () => {
  const [first, second] = school.stations;
  const answers = await tryModal(SelectLearningStationModal, {
    station: first,
    is_clear_button: true,
  });
  await app.sees('选择教学点');
  expect(ticked()).toEqual([first.name + first.address]);
  await app.tap(second.name);
  await expect.poll(() => answers).toMatchObject([{ id: second.id }]);
  await app.tap('打开');
  await app.tap('清除选择');
  // Clearing answers with an empty object, not with null or undefined.
  await expect.poll(() => answers[1]).toEqual({});
});

test('of several sites, those of others stay as they are', async () => {
  // The index serves as id, so A区 has id 0 and must still count as a site.
  const [free, taken, other] = ['A区', 'B区', 'C区'].map((name, id) => ({ id, name }));
  app.answer(LIST, () => ({ learning_stations: [free, taken, other] }));
  const chosen = [taken, other];
  const answers = await tryModal(SelectLearningStationsModal, {
    chosen,
    disabled_ids: [taken.id],
    location_type: 'venue',
  });
  await app.sees('选择场馆');
  for (const text of ['A区', 'B区', 'C区']) await app.tap(text);
  await app.tap('确定');
  // A区 is added at the end, B区 is disabled and stays, C区 is taken out.
  await expect.poll(() => answers).toEqual([[taken, free]]);
  // The caller's own array must not change while rows are toggled.
  expect(chosen).toEqual([taken, other]);
});

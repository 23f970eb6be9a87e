/*
 * Opens the price sheet through tryModal and checks what it closes with: a price, an upgrade, or
 * nothing when loading fails. The answers gather in an array, so an expected list of one entry
 * also proves that the sheet closed just once.
 */
import { expect, test } from 'vitest';
import { app, logIn, school } from '../../test/openPage';
import { tryModal } from '../../test/tryModal';
import { SelCardTypesSpecs } from './SelCardTypesSpecs';

/** A card of the school by its type, and what the sheet needs to know of it. */
function buying(name: string) {
  logIn();
  const card = school.cards.find((one) => one.org_id === 3 && one.card_type.name === name)!;
  const { card_type, id: student_card_id } = card;
  return { card_type, student_card_id, origin_achievement_type: 'renew' as const };
}

test('a price is picked and ready to be typed over', async () => {
  const given = buying('少儿编程年卡');
  const answers = await tryModal(SelCardTypesSpecs, given);
  await app.sees('48课时送2课时（有效期365天）');
  await app.sees('4次请假次数');
  await app.tap('年度套餐');
  expect(answers).toMatchObject([
    { ...given, show_add_free: true, spec: { class_hour: { inputText: '48' } } },
  ]);
});

// The match is exact here: `origin_achievement_type` is passed in but must not come back with an
// upgrade.
test('an upgrade asks for another card type', async () => {
  const { card_type, student_card_id, ...given } = buying('少儿编程年卡');
  const answers = await tryModal(SelCardTypesSpecs, { card_type, student_card_id, ...given });
  await app.tap('升级课卡');
  expect(answers).toEqual([
    { will_upgrade_card_type: card_type, upgrade_student_card_id: student_card_id },
  ]);
});

test('without prices nothing opens', async () => {
  const given = buying('通用储值卡');
  // The failure has to be set up before the sheet opens, since opening it sends the request.
  app.fail('GET /card_types/specs', '网络繁忙');
  const answers = await tryModal(SelCardTypesSpecs, given);
  await expect.poll(() => answers).toEqual([undefined]);
  await expect.poll(() => app.toasts).toContain('网络繁忙');
});

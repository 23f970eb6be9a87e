/*
 * Opens the refund sheet from a bare screen and collects what each opening resolves to. The tests
 * cover the choice between wallet and account, two ways with the same name, and an empty list.
 */
import { expect, test } from 'vitest';
import { app, openScreen } from '../../test/openPage';
import { Text } from '../app/Text';
import { useSelectRefundWay } from './CommonSelectRefundWay';

type Select = ReturnType<typeof useSelectRefundWay>;

/**
 * Both variables are shared by the tests; refund sets them anew before it opens the screen, so
 * results of an earlier test don't linger.
 */
let open: (select: Select) => Promise<unknown>;
let ways: unknown[];

function Form() {
  const select = useSelectRefundWay();
  // The result is recorded once the sheet's promise settles, so the tests poll for it.
  return <Text onPress={async () => ways.push(await open(select))}>打开</Text>;
}

/** Opens the sheet from a screen whose one text, "打开", opens it again. */
async function refund(sheet: typeof open) {
  [open, ways] = [sheet, []];
  await openScreen(Form);
  await app.tap('打开');
}

test('the surplus of a transfer goes to the wallet or out of an account', async () => {
  await refund(({ openMoveOutModal }) =>
    openMoveOutModal([{ name: '现金' }, { name: '对公账户' }], 7),
  );
  await app.sees('退款至自有账户');
  await app.tap('确定');
  expect(app.toasts).toContain('请选择退款方式');
  await app.tap('对公账户');
  await app.tap('确定');
  // The second opening starts without a choice, and its result joins the first in the list.
  await app.tap('打开');
  await app.tap('退至学员电子钱包');
  await app.tap('确定');
  await expect.poll(() => ways).toEqual([{ refund_channel: '对公账户' }, { student_wallet_id: 7 }]);
});

// Both ways read 微信. The preset one is confirmed without a tap, and the result must be that one,
// not its namesake.
test('an account called like the way of a payment is not taken for it', async () => {
  const [origin, own] = [
    { method: '微信', channel: 'wechat', origin_way: 'qrcode' },
    { method: '微信', channel: 'self_2' },
  ];
  await refund(({ openRefundMethodModal }) => openRefundMethodModal([origin, own], own));
  await app.tap('确定');
  await expect.poll(() => ways).toEqual([own]);
});

// The promise still settles, with undefined, so a caller isn't left waiting.
test('without any way nothing opens', async () => {
  await refund(({ openMoveOutModal }) => openMoveOutModal([]));
  await expect.poll(() => ways).toEqual([undefined]);
  expect(app.toasts).toContain('暂无任何退款方式,请联系客服');
});

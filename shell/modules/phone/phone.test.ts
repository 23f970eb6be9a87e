import { expect, test, vi } from 'vitest';
import { app, school } from '../../../test/openPage';
import { phone } from '../../../school/phone';
import { nativePages } from './nativePages';
import { UMLoginModule } from './oneTapLogin';
import { permissionModule } from './permissions';

test.for([
  ['成功', { is_success: true, token: 'um_13800000002' }],
  ['取消', { is_success: false, is_cancel: true }],
  ['失败', { is_success: false, is_cancel: false }],
] as const)('one-tap login, %s', async ([outcome, answer]) => {
  const answered = vi.fn();
  UMLoginModule.getUMLoginToken(answered);
  await app.type('本机号码', '13800000002');
  await app.tap(outcome);
  await expect.poll(() => answered.mock.lastCall?.[0]).toMatchObject(answer);
});

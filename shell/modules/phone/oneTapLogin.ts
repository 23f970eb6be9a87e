/*
 * Plays the carrier's one-tap login: the environment is reported as ready, and a dialog asks for
 * the number and the outcome.
 */
import type { Native } from '../../../src/app/NativeUtils/Native';
import { actOnPhone } from '../onDemand';
import { ownNumber, setOwnNumber } from './ownNumber';

export const UMLoginModule: Native['UMLoginModule'] = {
  checkEnvAvailable: (callback) => callback(true),
  accelerateLoginPage: (callback) => callback({ is_success: true }),
  async getUMLoginToken(callback) {
    const { is, value } = await actOnPhone({
      title: '一键登录',
      yields: { name: '本机号码', value: ownNumber() },
    });
    // Kept before the outcome is looked at, so the token below carries the number just typed, as
    // in um_13800000002.
    if (value) setOwnNumber(value);
    if (is === 'success') return callback({ is_success: true, token: `um_${ownNumber()}` });
    callback({
      is_success: false,
      is_cancel: is === 'cancel',
      result: {},
      msg: '运营商未返回号码',
    });
  },
};

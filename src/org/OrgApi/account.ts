/*
 * Reads whether the user has bound WeChat, and ends the session or the whole account.
 */
import { get, LOADING, post } from '../../app/api';

export const getUsersSetting = () => get<{ bind_wechat?: boolean }>('/users/setting', {}, LOADING);
export const logout = () => post('/logout', {}, LOADING);
/** Deletes the user's account. */
export const logOff = () => post('/logoff.json', {}, LOADING);

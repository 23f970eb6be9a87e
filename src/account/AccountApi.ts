import { get, LOADING, type Loading, post } from '../app/api';
import { toast } from '../app/NativeUtils/feedback';
import { deleteLocalLoginData, getLocalStaff, saveLocalStaff } from '../app/NativeUtils/store';
import type { LoginReply, Profile } from './LoginReply';
import { readProfile, saveProfile } from './UserProfile';

/** Mobiles go out as "00", the dialling code and the digits. */
export const requestLogin = ({
  wechat_refresh_token,
  ...params
}: {
  mobile: string;
  logincode: string;
  /** Binds this WeChat account to the mobile. */
  wechat_refresh_token?: string;
}) =>
  get<LoginReply>(
    '/login',
    { ...params, wechat_refresh_token: wechat_refresh_token || undefined },
    LOADING,
  );
/** Ticket and randstr are what the captcha page answered. */
export const requestLoginCodeSend = (params: { mobile: string; ticket: string; randstr: string }) =>
  post('/logincode/send', params, LOADING);

export const requestLoginQrcode = () =>
  get<{ login_ticket?: string }>('/login_qrcode', {}, LOADING);
/** A login once the user has confirmed the ticket in the mini program. */
export const requestLoginStatus = (params: { login_ticket: string }) =>
  get<LoginReply & { login_success?: boolean }>('/login/status/by_ticket', params);
export const requestUMLogin = (params: { token: string }) =>
  post<LoginReply>('/login/um_verify.json', params, LOADING);
/** With a refresh token the account has no mobile yet: `requestLogin` binds one. */
export const requestWechatLogin = (params: { code: string }) =>
  post<LoginReply & { wechat_refresh_token?: string }>('/wechat_oauth_login', params, LOADING);

export const logout = () => post('/logout', {}, LOADING, deleteLocalLoginData);
/** Deletes the user's account. */
export const logOff = () =>
  post('/logoff.json', {}, LOADING, () => {
    toast('注销成功！');
    deleteLocalLoginData();
  });

export const getUsersSetting = () => get<{ bind_wechat?: boolean }>('/users/setting', {}, LOADING);
export const requestBindWechat = (params: { code: string }) =>
  post('/users/bind_wechat.json', params, LOADING);
export const requestUnbindWechat = () => post('/users/unbind_wechat.json', {}, LOADING);
export const requestChangeMobile = (params: { mobile: string; logincode: string }) =>
  post('change_mobile', params, LOADING, () =>
    saveProfile({ ...readProfile(), mobile: params.mobile }),
  );
/** The avatar is the storage key of an uploaded picture. */
export const requestChangeProfileProperty = (
  params: { name: string } | { avatar: string },
  loading?: Loading,
) =>
  post<{ profile?: Partial<Profile> }>('/profile/property', params, loading, ({ profile }) => {
    const picture = 'avatar' in params && { avatar_uri: profile?.avatar_uri ?? '' };
    saveLocalStaff({ ...getLocalStaff(), ...params, ...picture });
  });
/** Where push messages of an org go to. */
export const updateUmPushId = (params: { reg_id: string; org_id: number; um: true }) =>
  post('/user_reg_id/info.json', params);

/*
 * Logs people in by SMS code, by a one-tap token, by a QR code confirmed in WeChat, or by WeChat
 * itself. Whichever way is taken, it finds the person and ends in logIn, which hands out a token
 * and the profile. Captchas, QR tickets and WeChat accounts without a mobile are remembered on the
 * school between requests, so that tickets and binding tokens work once. A WeChat account that
 * nobody has takes two requests: the first answers with a binding token, and the login by SMS code
 * brings that back.
 */
import type * as Api from '../../src/account/AccountApi';
import type { LoginReply } from '../../src/account/LoginReply';
import { mobileOf, personOf, profileOf } from '../common/people';
import { answerAnyone, Refusal, type Routes } from '../common/routes';
import { sendCode, useCode } from '../phone';
import type { Person, School } from '../School';

/**
 * Adds this topic's own state to the School interface; whoever makes a school has to fill in these
 * three.
 */
declare module '../School' {
  interface School {
    /**
     * Tickets that have passed once, kept so that they can't pass again.
     */
    usedCaptchas: Set<string>;
    /** Logins that wait for a confirmation in WeChat, then with the person who gave it. */
    loginTickets: Map<string, number | undefined>;
    /** WeChat accounts that wait for a mobile, by the token that binds them. */
    unboundWechats: Map<string, string>;
  }
}

/**
 * Each login gets a new token beside those the person already has, so other devices stay logged
 * in. It also marks their places in all orgs as activated.
 */
function logIn(school: School, person: Person): LoginReply {
  const auth_token = crypto.randomUUID();
  school.logins.set(auth_token, person.id);
  for (const staff of school.staff) {
    if (staff.user_id === person.id) staff.unactivated = false;
  }
  return { auth_token, profile: profileOf(school, person) };
}

/** The WeChat account that a code of its authorisation names. */
export function wechatOf(code: string) {
  if (!code.startsWith('wx_')) throw new Refusal('微信授权已失效，请重试');
  // Takes the prefix off: "wx_anran" names the account "anran".
  return code.slice('wx_'.length);
}

export const loginRoutes: Routes = {
  'POST /logincode/send': answerAnyone<typeof Api.requestLoginCodeSend>(
    (school, { mobile, ticket, randstr }) => {
      // Three things have to hold: the prefix of a passed captcha, a randstr that isn't empty, and
      // a ticket that wasn't used before.
      const passed = ticket.startsWith('captcha_') && randstr && !school.usedCaptchas.has(ticket);
      if (!passed) throw new Refusal('安全验证已失效，请重新验证');
      const number = mobileOf(mobile);
      // Spent before the code is sent, so one captcha can't lead to two messages.
      school.usedCaptchas.add(ticket);
      sendCode(school, number);
    },
  ),
  'GET /login': answerAnyone<typeof Api.requestLogin>(
    (school, { mobile, logincode, wechat_refresh_token }) => {
      const number = mobileOf(mobile);
      const wechat = school.unboundWechats.get(wechat_refresh_token ?? '');
      // A login without a binding token goes on and binds nothing. One with an unknown or used
      // token stops here, before the SMS code is used, so that the code still works for another
      // try.
      if (wechat_refresh_token && !wechat) throw new Refusal('微信授权已失效，请重试');
      useCode(school, number, logincode);
      const person = personOf(school, number);
      if (wechat) {
        person.wechat = wechat;
        // The token has done its work; left in the map, it could bind the same WeChat account to a
        // second person.
        school.unboundWechats.delete(wechat_refresh_token!);
      }
      return logIn(school, person);
    },
  ),
  'POST /login/um_verify.json': answerAnyone<typeof Api.requestUMLogin>((school, { token }) => {
    if (!token.startsWith('um_')) throw new Refusal('一键登录失败，请使用验证码登录');
    // What follows the prefix is the mobile itself, and no SMS code is asked for.
    return logIn(school, personOf(school, mobileOf(token.slice('um_'.length))));
  }),

  'GET /login_qrcode': answerAnyone<typeof Api.requestLoginQrcode>(({ loginTickets }) => {
    const login_ticket = crypto.randomUUID();
    // Undefined means that nobody has confirmed yet; the confirmation puts a person's id in its
    // place.
    loginTickets.set(login_ticket, undefined);
    return { login_ticket };
  }),
  'GET /login/status/by_ticket': answerAnyone<typeof Api.requestLoginStatus>(
    (school, { login_ticket }) => {
      const id = school.loginTickets.get(login_ticket);
      const person = school.people.find((one) => one.id === id);
      // An unknown ticket and one that still waits both give no id, and so the same answer: not
      // yet.
      if (!person) return { login_success: false };
      // Removed before the login is answered, so that asking again doesn't make another token.
      school.loginTickets.delete(login_ticket);
      return { login_success: true, ...logIn(school, person) };
    },
  ),
  'POST /wechat_oauth_login': answerAnyone<typeof Api.requestWechatLogin>((school, { code }) => {
    const wechat = wechatOf(code);
    const person = school.people.find((one) => one.wechat === wechat);
    // A known account is logged in at once; the rest is for one that still needs a mobile.
    if (person) return logIn(school, person);
    const wechat_refresh_token = crypto.randomUUID();
    school.unboundWechats.set(wechat_refresh_token, wechat);
    return { wechat_refresh_token };
  }),
};

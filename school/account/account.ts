/*
 * Answers what a logged-in person asks about their own account: binding WeChat, changing mobile,
 * name or picture, logging out and leaving for good. The handlers get the person and the token
 * from the login behind the request, and make their own checks before they write. Name, mobile and
 * picture are kept on the person and again on their staff records, so these changes go through one
 * helper; the WeChat account is kept on the person alone. Push ids and message reports are
 * accepted and not stored.
 */
import { pull } from 'es-toolkit';
import type * as Api from '../../src/account/AccountApi';
import type * as MessageApi from '../../src/org/OrgApi/messages';
import { settings } from '../../src/settings';
import { mobileOf, profileOf } from '../common/people';
import { answer, Refusal, type Routes } from '../common/routes';
import { useCode } from '../phone';
import type { Person, School } from '../School';
import { wechatOf } from './login';

/** Changes a person and their place in every org. */
function change(school: School, person: Person, changes: Partial<Omit<Person, 'id' | 'wechat'>>) {
  Object.assign(person, changes);
  // Staff records hold copies, so a person who works in three orgs has three of them to bring up
  // to date; a person without any gets just the first assignment.
  for (const staff of school.staff) {
    if (staff.user_id === person.id) Object.assign(staff, changes);
  }
}

export const accountRoutes: Routes = {
  'GET /users/setting': answer<typeof Api.getUsersSetting>((_school, _params, { person }) => ({
    bind_wechat: !!person.wechat,
  })),
  'POST /users/bind_wechat.json': answer<typeof Api.requestBindWechat>(
    ({ people }, { code }, { person }) => {
      const wechat = wechatOf(code);
      // Binding the account that one already has goes through, as the person is left out of the
      // comparison.
      if (people.some((one) => one.wechat === wechat && one !== person)) {
        throw new Refusal('此微信已绑定其他账号');
      }
      person.wechat = wechat;
    },
  ),
  'POST /users/unbind_wechat.json': answer<typeof Api.requestUnbindWechat>(
    (_school, _params, { person }) => {
      person.wechat = undefined;
    },
  ),
  'POST /change_mobile': answer<typeof Api.requestChangeMobile>(
    (school, { mobile: sent, logincode }, { person }) => {
      const mobile = mobileOf(sent);
      // The person's own present number counts as taken too. This comes before useCode, so that a
      // number that is refused doesn't use up its code.
      if (school.people.some((one) => one.mobile === mobile)) throw new Refusal('此手机号已被使用');
      useCode(school, mobile, logincode);
      change(school, person, { mobile });
    },
  ),
  'POST /profile/property': answer<typeof Api.requestChangeProfileProperty>(
    (school, property, { person }) => {
      // One property is changed per request, and a name goes first if both are sent. Taking the
      // name out by itself keeps other fields of the request, such as a mobile or an id, off the
      // records.
      if ('name' in property) {
        const { name } = property;
        if (!name) throw new Refusal('请输入姓名');
        change(school, person, { name });
      } else change(school, person, { avatar_uri: settings.fileHost + property.avatar });
      return { profile: profileOf(school, person) };
    },
  ),
  'POST /user_reg_id/info.json': answer<typeof Api.updateUmPushId>(() => {}),
  'POST /org/app_messages': answer<typeof MessageApi.requestAppMessages>(() => {}),
  'POST /org/app_messages/click.json': answer<typeof MessageApi.requestAppMessagesClick>(() => {}),

  'POST /logout': answer<typeof Api.logout>(({ logins }, _params, { token }) => {
    logins.delete(token);
  }),
  'POST /logoff.json': answer<typeof Api.logOff>((school, _params, { person }) => {
    // Staff records point at people by user_id, so a person has to be out of all orgs before their
    // record goes.
    if (school.staff.some(({ user_id }) => user_id === person.id)) {
      throw new Refusal('请先退出或解散您加入的机构');
    }
    // Takes the person out of the same array, so whoever holds that array sees them gone.
    pull(school.people, [person]);
    // A person can be logged in several times, and each token has to go, or it would still name an
    // id that nobody has. A Map allows entries to be deleted while it is looped over.
    for (const [token, id] of school.logins) if (id === person.id) school.logins.delete(token);
  }),
};

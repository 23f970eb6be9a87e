/*
 * Keeps the school's contacts in WeChat Work: who added them, whose family they are and what was
 * said to them. Friends and talks are two lists in the school, and a talk points to its friend by
 * reference. Most routes fetch a friend through `friendIn`, and a talk to change or delete through
 * `ownTalk`, which refuse before anything is altered. `friendRow` makes the shape that the list
 * and the detail page share, and `talk` adds a new talk at the end of the list, which keeps it
 * oldest first.
 */
import { orderBy, partition, pull } from 'es-toolkit';
import type * as Api from '../../src/crm/WechatWorkApi';
import { joined } from '../../src/students/findBy';
import { actOf } from '../books/act';
import type { Act } from '../books/Books';
import { keptAttachments } from '../common/attachments';
import { arranges, owns } from '../common/family';
import { find, heldBy } from '../common/find';
import { nextId, page } from '../common/lists';
import { isSeen } from '../common/parts';
import { answer, type Caller, checkRight, Refusal, type Routes } from '../common/routes';
import { studentRow } from '../common/studentRow';
import type { Org, School, Staff, StudentRecord } from '../School';
import { activityEntry, checkFilled, type Talk } from './leadActivities';

/** Somebody whom the staff knows in WeChat Work. */
export interface WechatFriend {
  /**
   * Looked up together with the org, so it has to be unique within one org.
   */
  external_userid: string;
  org_id: number;
  /** What they call themselves, and what the org calls them. */
  name: string;
  /**
   * May be empty after an edit, as well as left out.
   */
  alias?: string;
  avatar?: string;
  /** 2 is somebody of WeChat Work, else of WeChat. */
  wechat_type: number;
  tags: string[];
  /** Whose family they are. */
  students: StudentRecord[];
  /** Who has added them, when and how; nobody once they have taken the school off. */
  added: { by: Staff; time: number; way: string }[];
}

/** What was said to them. */
export interface FriendTalk extends Talk {
  friend: WechatFriend;
}

declare module '../School' {
  interface School {
    wechatFriends: WechatFriend[];
    /** Oldest first. */
    friendTalks: FriendTalk[];
  }
}

/**
 * Picks out what the client gets of a contact, so the org's own data, such as tags and students,
 * stays out of it.
 */
const contactOf = ({ external_userid, name, avatar, wechat_type }: WechatFriend) => ({
  external_userid,
  name,
  avatar,
  wechat_type,
});

/** Who of a student's family somebody of the staff knows. */
export const friendsOf = (
  { wechatFriends }: School,
  student: StudentRecord,
): Api.WechatWorkContact[] =>
  wechatFriends
    .filter(({ students }) => students.includes(student))
    .map(({ added: [first], alias, ...friend }) => ({
      contact: contactOf(friend as WechatFriend),
      relationships: {
        alias,
        wechat_work_user: first && { name: first.by.name, add_time: first.time },
      },
    }));

/**
 * With a `user_id`, that person's own relation is put first. If A, B and C have added the friend
 * and B asks, the order is B, A, C; without it, the order stays as stored.
 */
function friendRow(
  school: School,
  org: Org,
  friend: WechatFriend,
  user_id?: number,
): Api.WechatWorkContact {
  const [own, others] = partition(friend.added, ({ by }) => by.user_id === user_id);
  // Linked students who are no longer in `school.students` are left out of the row, though the
  // friend still refers to them.
  return {
    contact: contactOf(friend),
    relationships: {
      alias: friend.alias,
      linked_students: friend.students
        .filter((one) => school.students.includes(one))
        .map((one) => studentRow(school, org, one)),
      relate_staffs: [...own, ...others].map(({ by, time, way }) => ({
        wechat_work_user: {
          name: by.name,
          avatar_link: by.avatar_uri,
          add_time: time,
          add_way_desc: way,
        },
        relate_staff: { name: by.name },
      })),
    },
  };
}

/**
 * An unknown friend and one that the org may not see get the same 404.
 */
function friendIn(school: School, { org }: Caller, external_userid: string) {
  const found = school.wechatFriends.find(
    (one) => one.org_id === org.id && one.external_userid === external_userid,
  );
  if (!found || !isSeen(org, found)) throw new Refusal('没有这个企微好友', 404);
  return found;
}

/**
 * A talk belongs to the org of its friend. One from elsewhere is reported as missing, and
 * ownership is asked only once the talk is found.
 */
function ownTalk(school: School, caller: Caller, id: number) {
  const found = school.friendTalks.find(
    (one) => one.id === id && one.friend.org_id === caller.org.id,
  );
  if (!found) throw new Refusal('跟进记录不存在或已删除', 404);
  checkRight(owns(school, caller, found));
  return found;
}

/** What forms send of a talk. They start from the whole record, so what is left out is none. */
function written({
  content = '',
  attachments,
  contact_method,
}: Parameters<typeof Api.updateWechatWorkActivities>[0]) {
  const said = { content, attachments: keptAttachments(attachments), contact_method };
  // Checked before anything is returned, so neither creating nor updating stores a talk that was
  // refused.
  checkFilled(said);
  return said;
}

/**
 * Later spreads win: `said` replaces the defaults, and `act` comes last, so time and author are
 * those of the act. A title left out becomes '添加了跟进', but one passed as undefined would stay
 * undefined.
 */
export function talk(school: School, friend: WechatFriend, said: Partial<FriendTalk>, act: Act) {
  const id = nextId(school, 'friendTalks');
  const none = { title: '添加了跟进', content: '', attachments: [] };
  school.friendTalks.push({ id, friend, ...none, ...said, ...act });
}

export const wechatFriendRoutes: Routes = {
  'GET /wechat_work/contact/list': answer<typeof Api.getWechatWorkContacts>(
    (school, { kw, user_id, ...paging }, { org }) => {
      // The keyword and the names go through the same `joined` before they are compared. A match
      // in the name, the alias or the name of any linked student is enough.
      const sought = joined(kw);
      const own = school.wechatFriends
        .filter(heldBy(school, org))
        .filter(({ name, alias = '', students }) =>
          [name, alias, ...students.map((one) => one.name)].some((one) =>
            joined(one).includes(sought),
          ),
        );
      // Sorted by when the first of the staff added them. A friend whom nobody has added any more
      // counts as 0 and comes last.
      const newestFirst = orderBy(own, [({ added: [first] }) => first?.time ?? 0], ['desc']);
      // `user_id` doesn't narrow the list; it just decides whose relation comes first in each row.
      return { list: page(newestFirst, paging).map((one) => friendRow(school, org, one, user_id)) };
    },
  ),
  'GET /wechat_work/contact/detail': answer<typeof Api.getWechatWorkContactDetail>(
    (school, { external_userid }, caller) => {
      const friend = friendIn(school, caller, external_userid);
      const { contact, relationships } = friendRow(school, caller.org, friend);
      // Changing a talk takes both this right and owning the talk, while the alias and the links
      // to students depend on this right alone.
      const mayChange = arranges(caller.staff);
      return {
        contact,
        relationships: {
          ...relationships,
          tags: friend.tags,
          contact_activities: school.friendTalks
            .filter((one) => one.friend === friend)
            .map((one) => activityEntry(one, mayChange && owns(school, caller, one)))
            .reverse(),
          view_config: { can_edit_alias: mayChange, can_link_student: mayChange },
        },
      };
    },
  ),
  'POST /wechat_work/contact/alias/edit.json': answer<typeof Api.editWechatWorkContactAlias>(
    (school, { external_userid, alias }, caller) => {
      friendIn(school, caller, external_userid).alias = alias.trim(); // without one, their name shows
    },
  ),
  'POST /wechat_work/activities/create.json': answer<typeof Api.createWechatWorkActivities>(
    (school, { external_userid, ...sent }, caller) => {
      const friend = friendIn(school, caller, external_userid);
      // The id 0 merely satisfies the parameter type shared with updating; `written` doesn't read
      // it.
      talk(school, friend, written({ contact_activity_id: 0, ...sent }), actOf(caller.staff));
    },
  ),
  'POST /wechat_work/activities/update.json': answer<typeof Api.updateWechatWorkActivities>(
    (school, sent, caller) => {
      // `written` returns content, attachments and contact method, so the talk keeps its id,
      // friend, title, author and time.
      Object.assign(ownTalk(school, caller, sent.contact_activity_id), written(sent));
    },
  ),
  'POST /wechat_work/activities/delete.json': answer<typeof Api.deleteWechatWorkContactActivity>(
    (school, { contact_activity_id }, caller) => {
      // Pulled from the list in place, by reference.
      pull(school.friendTalks, [ownTalk(school, caller, contact_activity_id)]);
    },
  ),
};

/** Whoever looks after a student can link them, teachers too. */
export const friendLinkRoutes: Routes = {
  'POST /wechat_work/student/link.json': answer<typeof Api.editWechatWorkContactLink>(
    (school, { student_id, external_userid, link }, caller) => {
      // The whole caller is passed here and to `heldBy`, not just the org as in the routes above.
      const student = find(school, caller, 'students', student_id);
      const own = school.wechatFriends.filter(heldBy(school, caller));
      const friend = own.find((one) => one.external_userid === external_userid);
      if (!friend) throw new Refusal('没有这个企微好友', 404);
      // Taking the student out first makes linking repeatable: a second link leaves one reference,
      // not two. Without `link` it stops at the removal, which does nothing if they weren't
      // linked.
      pull(friend.students, [student]);
      if (link) friend.students.push(student);
    },
  ),
};

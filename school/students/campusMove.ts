/*
 * Moves a student to another campus of the institution, with cards, money, classes and leads. The
 * first route previews the move and says what stands in its way; the second carries it out. There,
 * the campus, the accounts and the transfer are checked before the first change. moveCampus then
 * returns which new card stands for which old one, and the steps after it use that to switch
 * classes and single lessons over.
 */
import { sumBy } from 'es-toolkit';
import type * as Api from '../../src/students/StudentApi/moving';
import { actOf } from '../books/act';
import { purchasesOf, tuitionOf } from '../books/card';
import { openCards } from '../books/cards';
import { checkTransfer, transfer } from '../books/money';
import { cardTypeAt, moveCampus, movesTo } from '../books/move';
import { studentCard } from '../cards/studentCards';
import { arranged, familyOf, headOf, leadIn } from '../common/family';
import { answer, Refusal } from '../common/routes';
import { leadToFollow } from '../crm/leads';
import type { Org, School, StudentRecord } from '../School';
import { leaveAll } from '../timetable/leaving';
import { placeOf } from '../timetable/lessons';
import { bindCard, objectionTo } from '../timetable/members';
import { isGuest, isOngoing, membershipsOf } from '../timetable/roll';
import { isPaid } from '../timetable/settle';
import { studentOf } from './studentRecord';

/** Another campus of the same institution. */
function campusTo(school: School, org: Org, id: number) {
  // Searches the whole family from its head down, so one campus can find another. The campus that
  // the student is at is no valid target.
  const near = familyOf(school, headOf(school, org));
  const found = near.find((one) => one.id === id && one.type === 'campus' && one.id !== org.id);
  if (!found) throw new Refusal('请选择转到的新校区');
  return found;
}

/**
 * Blocked accounts are left out here, so they are neither offered in the preview nor accepted by
 * name in accountBy.
 */
const accountsOf = ({ accounts }: School, { id }: Org) =>
  accounts.filter((one) => one.org_id === id && !one.blocked);

function accountBy(school: School, org: Org, name?: string) {
  const found = accountsOf(school, org).find((one) => one.name === name);
  if (!found) throw new Refusal(`${org.name}没有账户「${name ?? ''}」`);
  return found;
}

const staysIn = (school: School, student: StudentRecord, { id }: Org) =>
  membershipsOf(school, student).filter((one) => one.class.org_id === id && isOngoing(one));

/** Somebody at the new campus sees to whoever was followed at the old one. */
function moveLeads(school: School, student: StudentRecord, org: Org) {
  for (const lead of school.leads.filter((one) => one.student === student)) {
    // Put together before the assignment below overwrites the org and the salesman, or the old
    // ones would be lost.
    const past = [...(lead.past ?? []), { org_id: lead.org_id, salesman: lead.salesman }];
    Object.assign(lead, { org_id: org.id, salesman: leadIn(school, org), past });
  }
}

export const campusMoveRoutes = arranged({
  'GET /students/migrate_org/detail': answer<typeof Api.requestStudentmigrateOrgDetail>(
    (school, { student_id, migrate_to_org_id }, caller) => {
      const { org } = caller;
      const student = studentOf(school, caller, student_id, org);
      const to = campusTo(school, org, migrate_to_org_id);
      // Cards that belong to the new campus already have no need to move.
      const cards = openCards(school, student).filter(({ org_id }) => org_id !== to.id);
      // Cards for which the new campus has no matching type. A single one blocks the move, and the
      // answer then lists these cards instead of those that would move.
      const unknown = cards.filter((card) => !cardTypeAt(school, to, card));
      // Called without using its result. With unknown cards it is skipped, as can_migrate_org
      // already says no.
      if (!unknown.length) movesTo(school, student, to); // a debt is told before the form is filled in
      const purchases = cards.flatMap(purchasesOf);
      return {
        can_migrate_org: !unknown.length,
        student: { id: student.id, name: student.name },
        new_org: { name: to.name },
        student_cards: (unknown.length ? unknown : cards).map((card) => studentCard(school, card)),
        current_classes: staysIn(school, student, org).map((one) => ({ name: one.class.name })),
        remain_income_recognition_amount: sumBy(purchases, tuitionOf),
        org_account_name_list: accountsOf(school, org).map(({ name }) => name),
        new_org_account_name_list: accountsOf(school, to).map(({ name }) => name),
      };
    },
  ),
  'POST /students/migrate_org/commit.json': answer<typeof Api.requestCommitStudentmigrateOrg>(
    (school, sent, caller) => {
      const { org, staff } = caller;
      const student = studentOf(school, caller, sent.student_id, org);
      const to = campusTo(school, org, sent.migrate_to_org_id);
      if (sent.migrate_leads_id) leadToFollow(school, caller, sent.migrate_leads_id);
      // The same act goes with the cards and the money; leaving the classes gets a copy with a
      // note of its own.
      const act = actOf(staff, `${student.name}转校至${to.name}`);
      // Stays falsy if no payment was asked for, and then every step with money is skipped. A
      // missing amount counts as 0.
      const money = sent.auto_create_payment && {
        amount: sent.migrate_amount ?? 0,
        from: accountBy(school, org, sent.expense_account_name),
        to: accountBy(school, to, sent.income_account_name),
      };
      // Has to come before moveCampus: refused any later, the transfer would leave a student who
      // has moved without the money.
      if (money) checkTransfer(money);

      const moved = moveCampus(school, student, to, act);
      if (money) transfer(school, student, money, act);
      // Goes before the loop, which then finds only the memberships that go on. Classes at other
      // orgs aren't left.
      if (sent.exit_class) leaveAll(school, student, { ...act, note: '转校' }, org.id);
      // Whoever stays in a class pays with what has moved.
      for (const member of membershipsOf(school, student).filter((one) => isOngoing(one))) {
        // A card that didn't move isn't in the map, and the membership stays as it is. So does one
        // whose class objects to the new card.
        const card = member.card && moved.get(member.card);
        if (card && !objectionTo(card, member.class)) bindCard(school, member, card);
      }
      // Guests have no membership to bind, so their card is changed on the entry of each lesson. A
      // lesson already paid keeps its old card, since that is the one the cost was taken from.
      for (const lesson of school.lessons) {
        const entry = placeOf(lesson, student);
        const card = entry?.card && moved.get(entry.card);
        if (card && isGuest(entry) && !isPaid(lesson, entry) && !objectionTo(card, lesson))
          entry.card = card;
      }
      moveLeads(school, student, to);
      // The leads got somebody new above; here the field is just emptied.
      student.server = undefined;
    },
  ),
});

/*
 * Takes requests for a trial lesson from the school's small website and shows them to staff. A
 * wish checks the mobile number, finds who should follow up, gets a lead through leadFrom and
 * stores the request with that lead. The settings routes change the promised text and the chosen
 * salesman, both kept on the org, and later wishes read them from there. The list route reports
 * how the lead stands now, not how it stood when the parent asked.
 */
import type * as Api from '../../src/parent/trials/TrialWishApi';
import { actOf } from '../books/act';
import type { Act } from '../books/Books';
import { arranged, leadIn, settings } from '../common/family';
import { heldBy } from '../common/find';
import { page } from '../common/lists';
import { answer, Refusal, type Routes } from '../common/routes';
import { leadFrom } from '../crm/leadForm';
import { type LeadRecord, maySee } from '../crm/leads';
import { memberRow, salesmenOf } from '../org/staffChoices';
import type { Others } from '../others';
import type { Org, School, Staff } from '../School';
import { timeOf } from '../sample/dates';

/** A parent who has asked on the school's small website to try a lesson. */
interface TrialWish extends Act {
  org_id: number;
  mobile: string;
  /**
   * Refers to the lead record itself, so later changes to its salesman or ending show in the list.
   */
  lead: LeadRecord;
}
declare module '../School' {
  interface School {
    /** Oldest first. */
    trialWishes: TrialWish[];
  }
  // Absent until the samples or the update route set it, which is why readers use optional access
  // and a fallback.
  interface Org {
    /** What whoever tries a lesson is promised, and who talks with them. */
    trial_guide?: { text: string; salesman?: Staff };
  }
}

/** Who was chosen to talk with them, unless they no longer do so. */
const followerIn = (school: School, org: Org) =>
  salesmenOf(school, org).find((one) => one === org.trial_guide?.salesman);

/** They become a lead, unless they are one. */
function wish(school: School, org: Org, mobile: string, act = actOf()) {
  // Accepts exactly eleven digits beginning with 1. The check comes first, so a refused number
  // creates neither lead nor wish.
  if (!/^1\d{10}$/.test(mobile)) throw new Refusal('请填写正确的手机号');
  // With nobody chosen, or when the chosen one is no longer among the salesmen, leadIn decides
  // instead.
  const salesman = followerIn(school, org) ?? leadIn(school, org);
  const person = { mobile, channel_name: '微官网', title: '预约了试听' };
  const lead = leadFrom(school, org, person, { salesman }, act.time);
  school.trialWishes.push({ ...act, org_id: org.id, mobile, lead });
}

/** Somebody who has found the website. */
export const visitors: Others = (school, org_id) => {
  const org = school.orgs.find(({ id }) => id === org_id);
  if (!org) return [];
  // An empty text falls back to the plain invitation as well, since || is used here. The mobile is
  // trimmed before wish checks it, so blanks around it do no harm.
  return [
    {
      to: '一位家长',
      text: `在微官网看到“${org.trial_guide?.text || '预约试听'}”`,
      about: { pageName: 'trial_lesson_appointment_list' },
      writes: { 手机号: '13916270835' },
      answers: { 预约试听: ({ 手机号: mobile = '' }) => wish(school, org, mobile.trim()) },
    },
  ];
};

export function sampleTrialWishes(school: School, org: Org) {
  // Takes the second salesman. With fewer than two, adviser is undefined and wishes fall back to
  // leadIn.
  const [, adviser] = salesmenOf(school, org);
  // Set before the wishes are made, so that they already go to this adviser.
  org.trial_guide = { text: '到店即送2课时，并定制学习方案', salesman: adviser };
  for (const [place, mobile] of ['13701830452', '13816094427', '13564218803'].entries()) {
    // Places 0, 1 and 2 give days -6, -4 and -2, which keeps the wishes oldest first.
    wish(school, org, mobile, { time: timeOf(2 * place - 6, '19:40') });
  }
  const [first] = school.trialWishes;
  // Ends the lead three days after its wish of day -6, so the list has a status other than
  // following to show.
  first.lead.ended = { as: 'finished', time: timeOf(-3, '16:00'), by: adviser };
}

const listRoutes = arranged({
  'GET /org_micro_website/trial_lesson_appointment/list': answer<
    typeof Api.getOrgMicroWebsiteTrialLessonAppointmentList
  >((school, paging, caller) => {
    // filter makes a new array, so reversing it for newest first leaves the stored order alone.
    const own = school.trialWishes.filter(heldBy(school, caller.org)).reverse();
    // Gives a check to run on one lead at a time. Where it fails, the row keeps status and
    // salesman but leaves out the id. A lead no longer in school.leads loses the whole
    // followed_leads part.
    const isOpen = maySee(school, caller);
    return {
      list: page(own, paging).map(({ mobile, time, lead }) => ({
        mobile,
        create_time: time,
        followed_leads: school.leads.includes(lead)
          ? {
              id: isOpen(lead) ? lead.id : undefined,
              status: lead.ended?.as ?? 'following',
              last_followed_salesman: lead.salesman && memberRow(lead.salesman),
            }
          : undefined,
      })),
    };
  }),
});

const guideRoutes = settings({
  'GET /org_micro_website/trial_lesson_appointment': answer<
    typeof Api.getOrgMicroWebsiteTrialLessonAppointment
  >((school, _params, { org }) => {
    // Asks followerIn rather than reading the stored salesman, so someone who has stopped being a
    // salesman isn't shown as the default.
    const follower = followerIn(school, org);
    return {
      trial_lesson_appointment: {
        guide: org.trial_guide?.text ?? '',
        default_salesman: follower && memberRow(follower),
      },
      show_lead_follower: true,
    };
  }),
  'POST /org_micro_website/trial_lesson_appointment/update.json': answer<
    typeof Api.updateOrgMicroWebsiteTrialLessonAppointment
  >((school, { guide, default_salesman_id }, { org }) => {
    const salesman = salesmenOf(school, org).find((one) => one.user_id === default_salesman_id);
    // No id at all is allowed and clears the choice. An id that matches no salesman of this org is
    // refused before anything is changed.
    if (default_salesman_id && !salesman) throw new Refusal('请选择线索跟进人');
    // Replaces text and salesman together, so a request that leaves out the salesman drops the
    // earlier one.
    org.trial_guide = { text: guide.trim(), salesman };
  }),
});

export const trialWishRoutes: Routes = { ...listRoutes, ...guideRoutes };

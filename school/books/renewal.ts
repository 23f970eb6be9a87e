import type { RenewNotifySettings } from '../../src/org/OrgApi/renewals';
import { inDays } from '../common/clock';
import type { CardRecord, School, Staff } from '../School';
import { endsBefore, isClosed, lacks } from './cards';

/** When an org's cards are about to run out, and who sees to that. */
export interface RenewRules extends Required<RenewNotifySettings> {
  org_id: number;
  /** Who may plan renewals beside those that run the org. */
  managers: Staff[];
  /** "YYYY-MM-DD": when parents were last reminded by themselves. */
  reminded_on?: string;
}
declare module '../School' {
  interface School {
    renewRules: RenewRules[];
  }
}

const USUAL = {
  remain_threshold: 4,
  remain_yuan_threshold: 200,
  expire_threshold: 30,
  renew_notify_open: false,
  renew_notify_repeat_count: 1,
};

export const renewRulesOf = ({ renewRules }: School, org_id: number): RenewRules =>
  renewRules.find((one) => one.org_id === org_id) ?? { ...USUAL, org_id, managers: [] };

export function changeRenewRules(school: School, org_id: number, changed: Partial<RenewRules>) {
  const rules = Object.assign(renewRulesOf(school, org_id), changed);
  if (!school.renewRules.includes(rules)) school.renewRules.push(rules);
}

export function needsRenewal(school: School, card: CardRecord) {
  const rules = renewRulesOf(school, card.org_id);
  const { remain_threshold, remain_yuan_threshold, expire_threshold } = rules;
  const low = card.card_type.category === 'fee' ? remain_yuan_threshold : remain_threshold;
  return lacks(card, low) || endsBefore(card, inDays(expire_threshold));
}

/** It runs out, and somebody is to see to it. Whoever has changed campus renews nothing at the old one. */
export const awaitsRenewal = (school: School, card: CardRecord) =>
  card.org_id === card.student.org_id &&
  !card.unreminded &&
  !isClosed(card) &&
  needsRenewal(school, card);

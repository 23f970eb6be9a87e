/*
 * Turns the renewal thresholds into one Chinese sentence by joining a clause for each that is set;
 * a zero or absent one is filtered out.
 */
import type { RenewNotifySettings } from '../../org/OrgApi/renewals';

/** Which cards a new plan begins with, in words. */
export function ruleText(rules: RenewNotifySettings) {
  const { remain_threshold, remain_yuan_threshold, expire_threshold } = rules;
  const parts = [
    remain_threshold && `课时卡剩余课时少于${remain_threshold}课时`,
    remain_yuan_threshold && `;储值卡储值余额少于${remain_yuan_threshold}元`,
    expire_threshold && `;时段卡少于${expire_threshold}天到期`,
  ];
  return `按“${parts.filter(Boolean).join('')}”为待续费来计算。`;
}

import { setApart } from '../org/orgRules';
import type { School } from '../School';

/** Some classes of each campus have rules of their own: otherwise no page would offer them. */
export function sampleRules(school: School) {
  const own = { consume: ['陶艺手工班', '成人瑜伽晚课'], notify: ['成人瑜伽晚课'] } as const;
  for (const of of school.classes) {
    if (own.consume.some((name) => name === of.name)) setApart(school, of, 'consume');
    if (own.notify.some((name) => name === of.name)) setApart(school, of, 'notify');
  }
}

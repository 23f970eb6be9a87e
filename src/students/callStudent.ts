import { callPhone } from '../common/CommonUtils/callPhone';
import { choose } from '../common/choose';
import type { Student } from './Student';

/** Lets the user choose one of a student's numbers, and calls it. */
export async function callStudent({ mobiles = [], default_mobile }: Partial<Student>) {
  if (!mobiles.length) return;
  const names = mobiles.map(({ relation, mobile }) => {
    const name = relation ? `${relation}:${mobile}` : mobile;
    return mobile === default_mobile ? `${name}(默认)` : name;
  });
  const chosen = mobiles[await choose(names)];
  if (chosen) await callPhone(chosen.mobile);
}

import { chooseOnWheel } from '../common/chooseOnWheel';
import type { JoinTime } from './MembershipApi';

/** Asks when students join a class or leave it. Closed without a choice, it never resolves. */
export async function chooseJoinTime(times: JoinTime[], chosen?: JoinTime) {
  const place = await chooseOnWheel({
    title: '选择时间',
    options: times.map(({ desc }) => desc),
    chosen: Math.max(0, chosen ? times.indexOf(chosen) : 0),
  });
  return times[place];
}

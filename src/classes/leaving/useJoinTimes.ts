import { useRef, useState } from 'react';
import { chooseJoinTime } from '../chooseJoinTime';
import { type JoinTime, requestClassesJoinTimeList } from '../MembershipApi';

type Query = Parameters<typeof requestClassesJoinTimeList>[0];

/** The moments from which on students can be in a class, or out of it, and the one that is chosen. */
export function useJoinTimes() {
  const [{ times, chosen }, setState] = useState<{ times: JoinTime[]; chosen?: JoinTime }>({
    times: [],
  });
  const newest = useRef(0);

  async function load(query: Query) {
    const turn = ++newest.current;
    setState({ times: [] }); // those of another class don't count
    const { time_list: times = [], default_index = -1 } = await requestClassesJoinTimeList(query);
    if (turn === newest.current) setState({ times, chosen: times[default_index] });
  }
  /** Without any, they are asked for again. */
  async function pick(query: Query) {
    if (!times.length) return load(query);
    setState({ times, chosen: await chooseJoinTime(times, chosen) });
  }
  return { time: chosen, load, pick };
}

type Run = () => Promise<number[]>;

/**
 * What each part of each run takes, turn by turn. Runs take turns, forwards and backwards, so that a
 * busy machine slows down all of them.
 */
export async function inTurns(runs: Run[], turns = 11) {
  const times: number[][][] = runs.map(() => []);
  for (let turn = 0; turn < turns; turn++) {
    const order = [...runs.entries()];
    for (const [place, run] of turn % 2 ? order.reverse() : order) {
      for (const [part, time] of (await run()).entries()) {
        times[place][part] ??= [];
        times[place][part].push(time);
      }
    }
  }
  return times;
}

const sorted = (values: number[]) => values.toSorted((one, other) => one - other);
export const median = (values: number[]) => sorted(values)[Math.floor(values.length / 2)];

/** "2.14 (2.08 to 2.25) times": how one compares with another within a turn. Half of the turns lie between. */
export function ratio(times: number[], others: number[]) {
  const ratios = sorted(times.map((time, turn) => time / others[turn]));
  const at = (share: number) => ratios[Math.round(share * (ratios.length - 1))].toFixed(2);
  return `${at(0.5)} (${at(0.25)} to ${at(0.75)}) times`;
}

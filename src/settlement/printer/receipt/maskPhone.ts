/** How much of a short number is shown at its start and at its end. */
const SHOWN: Record<number, [start: number, end: number]> = {
  6: [1, 1],
  7: [1, 2],
  8: [2, 2],
  9: [2, 3],
  10: [3, 3],
};

/** "138****0001" */
export function maskPhone(number: string | number) {
  const text = `${number}`.trim();
  if (text.length <= 5) return text;
  const [start, end] = SHOWN[text.length] ?? [3, 4];
  return `${text.slice(0, start)}****${text.slice(-end)}`;
}

interface Line {
  title?: string;
  specs?: string;
  unit?: string;
  count: number;
}

/** "校服(藏青,130) x2件", a line for each. What there is none of is left out. */
export const goodsText = (lines: Line[]) =>
  lines
    .filter(({ count }) => count)
    .map(({ title = '', specs, unit = '', count }) => {
      const name = specs ? `${title}(${specs})` : title;
      return `${name} x${count}${unit}`;
    })
    .join('\n');

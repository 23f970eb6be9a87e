interface Line {
  title?: string;
  specs?: string;
  unit?: string;
  count: number;
}

/** With its colour, size and the like: "校服(藏青,130)". */
export const goodsName = (title = '', specs?: string) => (specs ? `${title}(${specs})` : title);

/** "校服(藏青,130) x2件", or "-2件" if they are gone, a line for each. What there is none of is left out. */
export const goodsText = (lines: Line[]) =>
  lines
    .filter(({ count }) => count)
    .map(
      ({ title, specs, unit = '', count }) =>
        `${goodsName(title, specs)} ${count > 0 ? 'x' : ''}${count}${unit}`,
    )
    .join('\n');

interface Item<Style> {
  value: number;
  style: Style;
}

interface Options {
  /** How far the lower edge of a band is bent. Few bands are bent more. */
  slanted?: number;
  maxWidth?: number;
  maxHeight?: number;
  offset?: number;
}

type Point = [x: number, y: number];

const FEW: Record<number, number> = { 1: 50, 2: 25, 3: 10 };

const round = (height: number) => Math.round(height * 1000) / 1000;

/** The bands of a pyramid as polygons, from its tip at the origin down. */
export function pyramidChart<Style>(
  items: Item<Style>[],
  { slanted = 1, maxWidth = 180, maxHeight = 180, offset = 35 }: Options = {},
) {
  const height = maxHeight - offset;
  const slope = maxWidth / 2 / height;
  const bend = FEW[items.length] ?? slanted;
  const [first] = items;
  const sum = items.reduce((total, { value }) => total + value, 0);

  let bottom = 0;
  /** Where a band ends at its sides: its lower edge is that of the next one's upper one. */
  let side = 0;
  return items.map(({ value, style }, place) => {
    const top = { bottom, side };
    bottom = round(bottom + round((value / sum) * height));
    side = bottom - bend * (place ? value / first.value : 0.6);
    const across = (y: number): Point[] => [
      [-slope * y, y],
      [slope * y, y],
    ];
    const [left, right] = across(side);
    const [upperLeft, upperRight] = across(top.side);
    const points: Point[] = place
      ? [[0, top.bottom], upperLeft, left, [0, bottom], right, upperRight]
      : [[0, 0], left, [0, bottom], right];
    return { style, points };
  });
}

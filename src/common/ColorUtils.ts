/*
 * Makes random colours and the gradients of a pie chart. A hex colour is split into channels,
 * turned into hue, saturation and value, shifted there, and turned back.
 */
import { random, randomInt } from 'es-toolkit/math';
import { color } from '../app/look';

export const {
  bg: COLOR_BG,
  blue: COLOR_BLUE,
  red: COLOR_RED,
  orange: COLOR_ORANGE,
  green: COLOR_GREEN,
} = color;

type Channels = [red: number, green: number, blue: number];

/**
 * Padding keeps two digits per channel: 5 becomes "05".
 */
const toHex = (channels: Channels) =>
  `#${channels.map((channel) => channel.toString(16).padStart(2, '0')).join('')}`;
const fromHex = (hex: string) =>
  (hex.match(/[\da-f]{2}/gi) ?? []).map((pair) => Number.parseInt(pair, 16)) as Channels;

const within01 = (value: number) => Math.min(1, Math.max(0, value));

/** A colour of the same family: its hue, vividness and lightness moved a little. */
export function QXRandomColor(hex: string) {
  // Hue is a circle and wraps: 0 moved by -20 becomes 340. The other two are clamped to 0 to 1.
  const [hue, saturation, value] = toHsv(fromHex(hex));
  return toHex(
    fromHsv(
      (hue + random(-20, 20) + 360) % 360,
      within01(saturation + random(-0.1, 0.1)),
      within01(value + random(-0.2, 0.2)),
    ),
  );
}

export const getBrightHexColor = () =>
  toHex([randomInt(127, 255), randomInt(127, 255), randomInt(127, 255)]);

const PIE = [
  ['#00B2FF', '#0072FF'],
  ['#a77dff', '#f3d1ff'],
  ['rgb(254,104,157)', 'rgb(247,10,81)'],
  ['#00B4FF', '#70eefe'],
];

/** A gradient for each slice of a pie, four at least, from the slice's top to its bottom. */
export function generatePieColorList(count = 0) {
  // Six slices need two more gradients; one slice would give -3, hence the floor of 0.
  const more = Array.from({ length: Math.max(0, count - PIE.length) }, () => {
    const start = QXRandomColor(getBrightHexColor());
    return [start, QXRandomColor(start)];
  });
  // A colour's index is also its offset, 0 or 1, so each entry must hold exactly two colours.
  return [...PIE, ...more].map((colors) => ({
    x: 0,
    y: 0,
    x2: 0,
    y2: 1,
    colorStops: colors.map((color, offset) => ({ offset, color })),
  }));
}

function toHsv([red, green, blue]: Channels) {
  const largest = Math.max(red, green, blue);
  const spread = largest - Math.min(red, green, blue);
  const sector = () => {
    if (largest === red) return (green - blue) / spread;
    return largest === green ? 2 + (blue - red) / spread : 4 + (red - green) / spread;
  };
  // Greys have no spread and get hue 0, which avoids dividing by zero. Negative sectors wrap: -0.5
  // gives -30, then 330.
  const hue = spread ? (sector() * 60 + 360) % 360 : 0;
  return [hue, largest ? spread / largest : 0, largest / 255];
}

function fromHsv(hue: number, saturation: number, value: number): Channels {
  /** A channel falls off with its distance from its own hue. */
  const channel = (turn: number) => {
    // For pure red, hue 0, the places are 5, 3 and 1. Place 5 gives -1, clamped to 0, so red stays
    // at 255; the others reach 1 and drop to 0.
    const place = (turn + hue / 60) % 6;
    return Math.round(255 * value * (1 - saturation * within01(Math.min(place, 4 - place))));
  };
  return [channel(5), channel(3), channel(1)];
}

/*
 * Builds the contents of the object store in memory: pictures, faces, logos, a signature, a text
 * and a sound. Drawings are put together from SVG fragments on a ground of 200 by 160, and wrapped
 * into a complete image only when the store is filled. Keys are made in one place, so that whoever
 * refers to a file and the store itself agree on them.
 */
import { signature } from '../../shell/modules/media/signature';
import { wavFile } from '../../shell/modules/media/wavFile';
import type { StoredFile } from '../files/objectStore';
import { faces } from './faces';
import { logos } from './logos';

/**
 * The bottle is drawn around its own zero point and then moved, so x is its middle: 100 centres
 * one, 70 and 130 set two side by side.
 */
const bottle = (x: number, body: string, cap: string) => `
  <g transform="translate(${x} 80)">
    <ellipse cx="4" cy="50" rx="34" ry="6" opacity=".08"/>
    <rect x="-20" y="-28" width="40" height="76" rx="8" fill="${body}"/>
    <rect x="-20" y="-28" width="12" height="76" rx="6" fill="#fff" opacity=".18"/>
    <rect x="-16" y="-46" width="32" height="20" rx="6" fill="${cap}"/>
  </g>`;

/** What a turtle leaves behind that turns a little too far at every corner. */
function spiral(turn: number, inks: string[]) {
  // It starts in the middle of the picture, and each side is 2.2 longer than the last, from 0 up
  // to 129.8. At 91 degrees the sides nearly make squares, each twisted a little further; with
  // four inks, every fourth side has the same colour.
  let [x, y, angle] = [100, 80, 0];
  return Array.from({ length: 60 }, (_, step) => {
    const [fromX, fromY] = [x, y];
    x += Math.cos(angle) * step * 2.2;
    y += Math.sin(angle) * step * 2.2;
    angle += (turn * Math.PI) / 180;
    const ink = inks[step % inks.length];
    return `<path d="M${fromX.toFixed(1)} ${fromY.toFixed(1)}L${x.toFixed(1)} ${y.toFixed(1)}" stroke="${ink}" stroke-width="2"/>`;
  }).join('');
}

const castle = `
  <path d="M0 130h200v30H0z" fill="#9ccf8f"/><circle cx="160" cy="34" r="14" fill="#ffd166"/>
  <path d="M50 70h100v62H50z" fill="#f2b5a7"/><path d="M38 52h28v80H38zM134 52h28v80h-28z" fill="#e8937f"/>
  <path d="M34 52l18-28 18 28zM130 52l18-28 18 28zM72 70l28-34 28 34z" fill="#5b7db1"/>
  <path d="M88 132v-22a12 12 0 0 1 24 0v22z" fill="#7a4a3a"/>`;

const robot = `
  <path d="M100 26v14" stroke="#516b8f" stroke-width="4"/><circle cx="100" cy="22" r="6" fill="#ff6c5c"/>
  <rect x="62" y="40" width="76" height="54" rx="12" fill="#7fa6d9"/><rect x="72" y="100" width="56" height="40" rx="8" fill="#a9c4e6"/>
  <circle cx="84" cy="64" r="8" fill="#fff"/><circle cx="116" cy="64" r="8" fill="#fff"/><path d="M86 82h28" stroke="#fff" stroke-width="4"/>`;

/** Drawn on a ground of 44 by 44. */
const small = (drawing: string) => `<g transform="translate(12 -8) scale(4)">${drawing}</g>`;

/**
 * Each pencil is 4 wide and the step is 4.6, so they stand from 8.5 to 35.5 with small gaps. They
 * reach down to 36, and the white box painted after them from 26 on hides their lower ends.
 */
const pencils = ['#e4677b', '#f0a04b', '#ffd35c', '#6db58a', '#5b86d6', '#9b7bd0']
  .map((ink, place) => {
    const x = 8.5 + place * 4.6;
    return `<path d="M${x} 17l2-5.500 2 5.500v19h-4z" fill="${ink}"/><path d="M${x} 17l2-5.500 2 5.500z" fill="#f7dfc2"/>`;
  })
  .join('');
const bag = `
  <path d="M16 18v-4a6 6 0 0 1 12 0v4" fill="none" stroke="#b99b74" stroke-width="1.800"/><path d="M11 17h22l1.500 20h-25z" fill="#f4e8d2"/>
  <path d="M17 32c0-4 2-7 5-7s5 3 5 7z" fill="#6db58a"/><circle cx="27.500" cy="23.500" r="2" fill="#f0a04b"/>`;
const car = `
  <path d="M14 21l3-6h9l4 6z" fill="#cfe1ff"/><rect x="8" y="21" width="28" height="9" rx="3" fill="#e4677b"/>
  <circle cx="15" cy="31" r="4.500" fill="#3b3f46"/><circle cx="29" cy="31" r="4.500" fill="#3b3f46"/>`;
const ball = `
  <circle cx="22" cy="23" r="13" fill="#f0903c"/>
  <path d="M22 10v26M9 23h26M13 13.500c5 5 5 14 0 19M31 13.500c-5 5-5 14 0 19" fill="none" stroke="#8a4a1e" stroke-width="1.200"/>`;

/**
 * Each entry is the colour of the ground and what is painted on it. The names become keys in the
 * store and the type below, so renaming one changes the addresses too.
 */
const PICTURES = {
  bottle: ['#e3ecfa', bottle(100, '#3a5ba8', '#24386b')],
  bottles: ['#fbf0e2', bottle(70, '#3a5ba8', '#24386b') + bottle(130, '#f2a65a', '#d9822b')],
  mug: ['#e2f0ea', bottle(100, '#4c8c76', '#2f6354')],
  spiral: ['#10203c', spiral(91, ['#6ee7b7', '#93c5fd', '#fca5a5', '#fde68a'])],
  star: ['#fff8e8', spiral(145, ['#ff8a4c', '#f2b705', '#3a86c8'])],
  castle: ['#dceefb', castle],
  robot: ['#eef2f7', robot],
  pencils: ['#fdf0dc', small(`${pencils}<path d="M7.500 26h30v12h-30z" fill="#fff"/>`)],
  bag: ['#e2f0ea', small(bag)],
  car: ['#fbe6e2', small(car)],
  ball: ['#e3ecfa', small(ball)],
};
export type PictureName = keyof typeof PICTURES;

/** Pictures for goods, students' works and whatever else has some, by their keys in the object store. */
export const pictureKey = (name: PictureName) => `sample-${name}`;

/**
 * Samples per second, used both to make the tone and to write it, so that 24,000 samples last
 * three seconds. At this rate the pitch falls from about 509 Hz to about 170 Hz.
 */
const RATE = 8000;
/** Three seconds of a falling tone. */
const tone = Float32Array.from(
  { length: 3 * RATE },
  (_, i) => 0.3 * Math.sin((i * (1.2 - i / 60_000)) / 3),
);

export const RECORDING = 'sample-recording';
export const SIGNATURE = 'sample-signature';
const NOTES = 'sample-notes';

const notes = `海龟画图讲义

1. 前进，转一个角度，再前进。
2. 重复几次，就画出一个图形：四次 90 度是正方形。
3. 角度差一点点会怎样？试试 91 度。
`;

const svg = (drawing: string) => new Blob([drawing], { type: 'image/svg+xml' });
/**
 * Four times the 200 by 160 of the drawings, so nothing is stretched. The same numbers go into the
 * SVG and into the facts stored with it.
 */
const PICTURE = { width: 800, height: 640 };
const picture = (ground: string, drawing: string) =>
  svg(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 160" width="${PICTURE.width}" height="${PICTURE.height}"><path d="M0 0h200v160H0z" fill="${ground}"/>${drawing}</svg>`,
  );

/** What lies in the object store when the server starts. */
export function sampleFiles() {
  const files = new Map<string, StoredFile>();
  const put = (key: string, content: Blob, facts?: Partial<StoredFile>) =>
    files.set(key, {
      type: content.type,
      bucket: '',
      size: content.size,
      content,
      sha1: key,
      ...facts,
    });

  for (const [name, [ground, drawing]] of Object.entries(PICTURES)) {
    // Object.entries gives plain strings, hence the cast. Only these pictures are stored with a
    // width and height.
    put(pictureKey(name as PictureName), picture(ground, drawing), PICTURE);
  }
  // Faces and logos come with their complete keys. A key used twice would keep only the file put
  // last.
  for (const [key, drawing] of [...faces, ...logos]) put(key, svg(drawing));
  put(SIGNATURE, signature('江一宁'));
  put(NOTES, new Blob([notes], { type: 'text/plain;charset=utf-8' }));
  put(RECORDING, wavFile(tone, RATE));
  return files;
}

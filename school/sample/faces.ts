/*
 * Draws simple portraits as SVG text and gives out their addresses. Every hair style is combined
 * with every set of colours, which makes 30 drawings, each under a key made of style and colour
 * number. The function for addresses builds the same keys from a sex and a number, so both ends
 * must keep to one pattern.
 */
import { settings } from '../../src/settings';

/** Hair, behind the head and over it. */
const hairs = {
  short: [
    '',
    'M12.1 17.5C11.2 10 15 7.4 20 7.4s8.8 2.6 7.9 10.1c-.5-2.6-1.2-3.9-2.2-4.9-1.7.9-3.5 1.2-5.7 1.2s-4-.3-5.7-1.2c-1 1-1.7 2.3-2.2 4.9z',
  ],
  parted: [
    '',
    'M12 18.6C10.6 9.6 15.4 7 20.4 7c5.6 0 9 3.6 7.6 11.6-.7-3.2-1.8-4.8-4.2-5-3.6-.2-7.4.6-10 .2-1.2 1-1.6 2.8-1.8 4.8z',
  ],
  long: [
    'M10.4 17.4C10.4 10 14.6 6.4 20 6.4s9.6 3.6 9.6 11c0 6 1.4 10 2.4 14H8c1-4 2.4-8 2.4-14z',
    'M12.3 17.6C12.3 10.8 16 8 20 8s7.7 2.8 7.7 9.6c-3.4-.6-6.2-2.4-7.7-5-1.5 2.6-4.3 4.4-7.7 5z',
  ],
  bob: [
    'M10.6 17C10.6 10 14.6 6.6 20 6.6S29.4 10 29.4 17v8.4c0 1.4-1.2 2.2-2.4 2.2H13c-1.2 0-2.4-.8-2.4-2.2z',
    'M12.3 18.2C12.3 10.8 16 8 20 8s7.7 2.8 7.7 10.2c-2.6-1-4.7-3-5.7-5.4-2 3-5.6 4.8-9.7 5.4z',
  ],
  bun: [
    'M16.2 6.2a3.8 3.8 0 1 1 7.6 0 3.8 3.8 0 1 1-7.6 0z',
    'M12.1 18C11.6 10.4 15.6 7.6 20 7.6s8.4 2.8 7.9 10.4c-1.4-3.8-4.3-5.6-7.9-5.6s-6.5 1.8-7.9 5.6z',
  ],
  plaits: [
    'M6.8 21.5a3.4 4.6 0 1 1 6.4 0 3.4 4.6 0 1 1-6.4 0zM26.8 21.5a3.4 4.6 0 1 1 6.4 0 3.4 4.6 0 1 1-6.4 0z',
    'M12.2 18C12 10.4 15.8 7.6 20 7.6S28 10.4 27.8 18c-2.6-1.2-4.4-2.6-5.4-4.4-2.4 2.2-6 3.8-10.2 4.4z',
  ],
};

/** Ground, clothes, skin and hair. */
const colours = [
  ['#CFE0F8', '#2F6FDE', '#F6D3BC', '#2E2A2B'],
  ['#DDEDE0', '#5FA877', '#F8DCC8', '#4A382F'],
  ['#FFF0CC', '#E3A62F', '#F3CBB0', '#3B2F2C'],
  ['#FBE0DC', '#E98B7C', '#F8DCC8', '#4A382F'],
  ['#F3E0EE', '#B778A8', '#F6D3BC', '#2E2A2B'],
];

/**
 * SVG paints in the order written, so the layers must stay as they are: ground, back hair,
 * clothes, neck with its shadow, head, front hair, eyes and mouth. Front hair before the head
 * would vanish behind it.
 */
function draw([behind, over]: string[], [ground, clothes, skin, hair]: string[]) {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="180" height="180" viewBox="0 0 40 40">
<path fill="${ground}" d="M0 0h40v40H0z"/><path fill="${hair}" d="${behind}"/>
<path fill="${clothes}" d="M7 42c0-8 5-12 13-12s13 4 13 12z"/>
<path fill="${skin}" d="M17 24h6v6c0 1.7-1.3 3-3 3s-3-1.3-3-3z"/>
<path opacity=".07" d="M17 26.6c1.8 1 4.2 1 6 0v-2h-6z"/>
<ellipse fill="${skin}" cx="20" cy="18.6" rx="7.6" ry="8.2"/><path fill="${hair}" d="${over}"/>
<circle fill="#3A2E2B" cx="17.2" cy="19.6" r=".85"/><circle fill="#3A2E2B" cx="22.8" cy="19.6" r=".85"/>
<path fill="none" stroke="#B9705A" stroke-width=".9" stroke-linecap="round" d="M18.3 22.9c1 .8 2.4.8 3.4 0"/></svg>`;
}

/**
 * Each name here has to be a key of hairs, or faceOf would give an address for which nothing is
 * drawn.
 */
const styles = { 男: ['short', 'parted'], 女: ['long', 'bob', 'bun', 'plaits'] } as const;

/** Drawn faces for the object store, by their keys. */
export const faces = Object.entries(hairs).flatMap(([style, hair]) =>
  colours.map((colour, i) => [`sample-${style}${i}`, draw(hair, colour)] as const),
);

/** The address of a face; the same number gives the same one. */
export function faceOf(sex: keyof typeof styles, number: number) {
  // The number must be a whole one from 0 up. For 女 and 7, 7 % 4 = 3 gives "plaits" and 7 % 5 = 2
  // the third colours, so the key ends in "plaits2". Girls' faces repeat after 20 numbers, boys'
  // after 10.
  const style = styles[sex][number % styles[sex].length];
  return `${settings.fileHost}sample-${style}${number % colours.length}`;
}

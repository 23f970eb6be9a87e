import { outlines } from './outlines';

export type IconName = keyof typeof outlines;

const uriOf = (name: IconName, viewBox: string, ground = '') =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="28" height="28" viewBox="${viewBox}">${ground}` +
      '<g fill="none" stroke="#222" stroke-width="1.5" stroke-linecap="round" stroke-linejoin="round">' +
      `${outlines[name]}</g></svg>`,
  )}`;

/** An outline before a tinted disc, as the address of a picture. */
export const iconUri = (name: IconName, tint: string) =>
  uriOf(name, '-1 -1 27 27', `<circle cx="17.7" cy="17.5" r="8.3" fill="${tint}"/>`);

/** A small outline in the middle, for the disc of a timeline. */
export const markUri = (name: IconName) => uriOf(name, '-12 -12 48 48');

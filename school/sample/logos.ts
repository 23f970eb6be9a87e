/**
 * Wraps drawings made on a 40 by 40 grid into SVG strings shown at 120 pixels, and lists them as
 * pairs of key and markup. The orgs in people.ts name their logos by the same two keys.
 */
const logo = (drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="120" height="120" viewBox="0 0 40 40">${drawing}</svg>`;

/** The signs of the sample orgs, by their keys in the object store. */
export const logos = [
  [
    'sample-hill',
    logo(`<path fill="#2F6FDE" d="M0 0h40v40H0z"/><circle cx="26" cy="14" r="4" fill="#FFD98A"/>
<path d="M7 26c4-9 8-12 11-12s6 5 9 8 4 3 6 4z" fill="#fff"/>
<path d="M9 30h22M14 33.5h12" stroke="#A9C8FF" stroke-width="1.8" stroke-linecap="round"/>`),
  ],
  [
    'sample-leaf',
    logo(`<path fill="#2E9E78" d="M0 0h40v40H0z"/>
<path d="M20 9c6 4 8 8 8 12a8 8 0 0 1-16 0c0-4 2-8 8-12z" fill="#fff"/>
<path d="M20 17v14M20 24l4-3.5" stroke="#2E9E78" stroke-width="2" stroke-linecap="round"/>`),
  ],
] as const;

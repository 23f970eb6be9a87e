import { escape as escapeText } from 'es-toolkit/string';

/** A name as somebody writes it with a finger: slanted, and a little up and down. */
export function signature(name: string) {
  const letters = [...name].map((letter, place) => {
    const [x, y] = [24 + place * 44, 66 + (place % 2 ? -6 : 4)];
    const turn = place % 2 ? 6 : -8;
    return `<text transform="translate(${x} ${y}) rotate(${turn}) skewX(-12)">${escapeText(letter)}</text>`;
  });
  const width = 48 + letters.length * 44;
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="96" viewBox="0 0 ${width} 96"><path fill="#fff" d="M0 0h${width}v96H0z"/><g font-family="Xingkai SC, KaiTi, STKaiti, cursive" font-size="50" fill="#222">${letters.join('')}</g></svg>`;
  return new Blob([drawing], { type: 'image/svg+xml' });
}

/** How many Chinese characters a text is as wide as. */
export const widthOf = (text = '') =>
  [...text].reduce((width, sign) => width + (sign <= '~' ? 0.47 : 1), 0);

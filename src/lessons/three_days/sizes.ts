/** How wide the hours are, left of the days. */
export const AXIS = 40;

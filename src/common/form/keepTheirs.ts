import { isEqual, pickBy } from 'es-toolkit';

/**
 * For a form that sends a whole record back: what was not changed in it goes as the record has it now,
 * since a colleague may have changed that meanwhile.
 */
export const keepTheirs = <Fields extends Record<string, unknown>>(
  written: Fields,
  given: Fields,
  now: Fields,
): Fields => ({
  ...now,
  ...pickBy(written, (value, name) => !isEqual(value, given[name])),
});

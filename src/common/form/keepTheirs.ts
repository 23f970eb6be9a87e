import { isEqual } from 'es-toolkit';

/**
 * For a form that sends a whole record back: what was not changed in it goes as the record has it now,
 * since a colleague may have changed that meanwhile. What was emptied is left out.
 */
export const keepTheirs = <Fields extends object>(
  written: Fields,
  given: Fields,
  now: Fields,
): Fields => {
  const names = Object.keys({ ...given, ...written }) as (keyof Fields)[];
  const changed = names.filter((name) => !isEqual(written[name], given[name]));
  return { ...now, ...Object.fromEntries(changed.map((name) => [name, written[name]])) };
};

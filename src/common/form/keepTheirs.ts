import { isEqual } from 'es-toolkit';

/**
 * For a form that sends a whole record back: what was not changed in it goes as the record has it now,
 * since a colleague may have changed that meanwhile. What was emptied is left out. Of the fields that
 * belong `together`, such as an amount and its account, all are sent as written or none.
 */
export function keepTheirs<Fields extends object>(
  written: Fields,
  given: Fields,
  now: Fields,
  together: readonly (keyof Fields)[] = [],
): Fields {
  const isChanged = (name: keyof Fields) => !isEqual(written[name], given[name]);
  const names = Object.keys({ ...given, ...written }) as (keyof Fields)[];
  const own = [...names.filter(isChanged), ...(together.some(isChanged) ? together : [])];
  return { ...now, ...Object.fromEntries(own.map((name) => [name, written[name]])) };
}

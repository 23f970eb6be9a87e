import { differenceBy, isEqual, unionBy } from 'es-toolkit';
import { mayBeDone } from '../../app/sender';

/**
 * For a form that sends a whole record back: what was not changed in it goes as the record has it now,
 * since a colleague may have changed that meanwhile. What was emptied is left out. Of the fields that
 * belong `together`, such as an amount and its account, all are sent as written or none. After a lost reply
 * all are: what the record has now may be from here. Of `attachments`, each goes by itself.
 */
export function keepTheirs<Fields extends object>(
  written: Fields,
  given: Fields,
  now: Fields,
  together: readonly (keyof Fields)[] = [],
): Fields {
  if (mayBeDone()) return written;
  const isChanged = (name: keyof Fields) => !isEqual(written[name], given[name]);
  const names = Object.keys({ ...given, ...written }) as (keyof Fields)[];
  const own = [...names.filter(isChanged), ...(together.some(isChanged) ? together : [])];
  const whole = { ...now, ...Object.fromEntries(own.map((name) => [name, written[name]])) };

  const [files, before, theirs] = [written, given, now].map(filesOf);
  if (isEqual(before, theirs)) return whole;
  return { ...whole, attachments: keepTheirRows(files, before, theirs, JSON.stringify) };
}

const filesOf = (fields: { attachments?: object[] }) => fields.attachments;

/**
 * The same for a list that is written, such as numbers and whose they are: each row goes as a field does.
 * `idOf` tells which ones are the same, though somebody has changed them.
 */
export function keepTheirRows<Row>(
  written: Row[] = [],
  given: Row[] = [],
  now: Row[] = [],
  idOf: (row: Row) => unknown = String,
) {
  if (mayBeDone() || isEqual(given, now)) return written;
  if (isEqual(written, given)) return now;
  const [own, before, theirs] = [written, given, now].map(
    (rows) => new Map(rows.map((row) => [idOf(row), row])),
  );
  const rowOf = (id: unknown) => (isEqual(own.get(id), before.get(id)) ? theirs : own).get(id);
  return [...new Set([...own.keys(), ...theirs.keys()])].flatMap((id) => rowOf(id) ?? []);
}

/** The same for what was chosen of a list: whatever was neither added nor taken away here stays as it is now. */
export const keepTheirChoice = <Row>(
  chosen: Row[],
  given: Row[],
  now: Row[],
  idOf: (row: Row) => unknown,
) =>
  mayBeDone()
    ? chosen
    : unionBy(
        differenceBy(now, differenceBy(given, chosen, idOf), idOf),
        differenceBy(chosen, given, idOf),
        idOf,
      );

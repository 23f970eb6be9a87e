import { LANGUAGE_IS_EN } from './languages/code';
import { roles } from './languages/roles';
import { texts } from './languages/texts';
import { translate } from './languages/translate';

export { LANGUAGE_IS_EN };

/** A text of the app in the user's language. One without a translation stays as it is. */
export const LocalizedString = (text?: string) => translate(texts, text);

/** Choices, shares and the like that bear the app's own words. */
export const localizedNames = <Row extends { name?: string }>(rows: readonly Row[]) =>
  rows.map((row) => ({ ...row, name: LocalizedString(row.name) }));

/** A weekday behind a date: "（周一）" or "(Mon)". Sunday is 0. */
export function LocalizedWeekString(day: number) {
  const name = LocalizedString(`week_${day || 7}`);
  return LANGUAGE_IS_EN ? `(${name})` : `（周${name}）`;
}

/** A role's name. The org's own roles have none in English. */
export const LocalizedRoleString = (role?: string) => translate(LANGUAGE_IS_EN ? roles : {}, role);

/** What somebody is in an org, on one line. */
export const rolesLine = (roles: string[] = []) =>
  roles.map((role) => LocalizedRoleString(role)).join(LANGUAGE_IS_EN ? ' | ' : ' ');

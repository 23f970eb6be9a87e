import { chinese } from './languages/chinese';
import { english } from './languages/english';
import { roles } from './languages/roles';
import { nativePublicModule } from './NativeUtils/modules';

/** The shell's language when the app started. */
export const localizationCode = nativePublicModule.getCurrentLanguage() ?? '';

const isEnglish = (code: string) => code.startsWith('en');
export const LANGUAGE_IS_EN = isEnglish(localizationCode);

const lookUp = (table: Record<string, string>, text = '') =>
  Object.hasOwn(table, text) ? table[text] : text;

/** A text of the app in a given language. One without a translation stays as it is. */
export const convertString = (text: string | undefined, languageCode: string) =>
  lookUp(isEnglish(languageCode) ? english : chinese, text);

/** A text of the app in the user's language. */
export const LocalizedString = (text?: string) => convertString(text, localizationCode);

/** A weekday behind a date: "（周一）" or "(Mon)". Sunday is 0. */
export function LocalizedWeekString(day: number) {
  const name = LocalizedString(`week_${day || 7}`);
  return LANGUAGE_IS_EN ? `(${name})` : `（周${name}）`;
}

/** A role's name. The org's own roles have none in English. */
export const LocalizedRoleString = (role?: string) => lookUp(LANGUAGE_IS_EN ? roles : {}, role);

/** What somebody is in an org, on one line. */
export const rolesLine = (roles: string[] = []) =>
  roles.map((role) => LocalizedRoleString(role)).join(LANGUAGE_IS_EN ? ' | ' : ' ');

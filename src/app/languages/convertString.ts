import { chinese } from './chinese';
import { isEnglish } from './code';
import { english } from './english';
import { translate } from './translate';

/** A text of the app in any language. It brings all tables: for the page that changes the language. */
export const convertString = (text: string | undefined, languageCode: string) =>
  translate(isEnglish(languageCode) ? english : chinese, text);

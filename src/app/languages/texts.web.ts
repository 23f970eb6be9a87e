import { chinese } from './chinese';
import { LANGUAGE_IS_EN } from './code';

/** What the app's texts are in the user's language. Only who uses English waits for it. */
export const texts = LANGUAGE_IS_EN ? (await import('./english')).english : chinese;

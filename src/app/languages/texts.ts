import { chinese } from './chinese';
import { LANGUAGE_IS_EN } from './code';
import { english } from './english';

/** What the app's texts are in the user's language. */
export const texts = LANGUAGE_IS_EN ? english : chinese;

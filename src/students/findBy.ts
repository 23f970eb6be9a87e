import type { Student } from './Student';

/** Never more than some consonants in a row: looking for the vowel after thousands would take long. */
const SYLLABLES = /[^aeiouv' ]{0,6}[aeiouv]+(ng|n|r)?(?![aeiouv])/g;

/** Some names were written "赵 六", and are looked for as "赵六". */
export const joined = (text: string) => text.toLowerCase().replace(/\s/g, '');

/** "csy" for "chen siyuan". */
const initialsOf = (pinyin: string) =>
  (pinyin.match(SYLLABLES) ?? []).map(([first]) => first).join('');

/** What a student can be found by: worked out once, as thousands are searched at every letter. */
export function traitsOf({
  name = '',
  aliases = [],
  pinyin_name = '',
  default_mobile = '',
  mobiles = [],
}: Partial<Student>) {
  return {
    names: [name, ...aliases].map(joined).join('\n'),
    sounds: [pinyin_name.replace(/[' ]/g, ''), initialsOf(pinyin_name)],
    mobiles: [default_mobile, ...mobiles.map(({ mobile }) => mobile)].join(' '),
  };
}
type Traits = ReturnType<typeof traitsOf>;

/**
 * People look for a student by a part of a name, the pinyin or the initials of that, or by some
 * digits of a mobile. An empty text finds nobody.
 */
export function findBy(kw: string) {
  const typed = joined(kw);
  const isNumber = /^\d{3,}$/.test(typed);
  return ({ names, sounds, mobiles }: Traits) =>
    !!typed &&
    (names.includes(typed) ||
      sounds.some((one) => one.startsWith(typed)) ||
      (isNumber && mobiles.includes(typed)));
}

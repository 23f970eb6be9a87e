import type { StudentRecord } from './School';

const SYLLABLES = /[^aeiouv' ]*[aeiouv]+(ng|n|r)?(?![aeiouv])/g;

/** "csy" for "chen siyuan". */
export const initialsOf = (pinyin: string) =>
  (pinyin.match(SYLLABLES) ?? []).map(([first]) => first).join('');

/** People look for a student by a part of the name, its pinyin or the initials of that. */
export function matches({ name, pinyin_name }: StudentRecord, kw: string) {
  const typed = kw.toLowerCase().replaceAll(' ', '');
  if (!typed) return false;
  const sounds = [pinyin_name.replace(/[' ]/g, ''), initialsOf(pinyin_name)];
  return name.includes(kw.trim()) || sounds.some((one) => one.startsWith(typed));
}

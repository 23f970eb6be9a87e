import { pinyin } from 'pinyin-pro';

/** "单一诺" as "shan yi nuo": a surname is read as one. */
export const pinyinOf = (name: string) =>
  pinyin(name, { toneType: 'none', v: true, surname: 'head', nonZh: 'consecutive' }).toLowerCase();

import { pinyin } from 'pinyin-pro';

/** "高一诺" as "gao yi nuo". Surnames are read as such, which some characters elsewhere are not. */
export const pinyinOf = (name: string) =>
  pinyin(name, { toneType: 'none', v: true, surname: 'head', nonZh: 'consecutive' }).toLowerCase();

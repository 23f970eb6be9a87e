/** The first character of each initial, as dictionaries order them. No syllable begins with I, U or V. */
const FIRST = [...'阿八嚓哒妸发旮哈讥咔垃妈拏噢妑七呥仨他屲夕丫帀'];
const INITIALS = 'ABCDEFGHJKLMNOPQRSTWXYZ';
/** Surnames that are read differently from the same character elsewhere. */
const SURNAMES: Record<string, string | undefined> = {
  曾: 'Z',
  单: 'S',
  翟: 'Z',
  解: 'X',
  仇: 'Q',
  查: 'Z',
  区: 'O',
  朴: 'P',
};
const { compare } = new Intl.Collator('zh-u-co-pinyin');

const known = new Map<string, string>();

/** The letter that a name stands under, or "#". */
export function initialOf([first = '']: string) {
  const initial = known.get(first) ?? find(first);
  known.set(first, initial);
  return initial;
}

function find(first: string) {
  if (/[a-z]/i.test(first)) return first.toUpperCase();
  if (!/\p{Script=Han}/u.test(first)) return '#';
  return SURNAMES[first] ?? INITIALS[FIRST.findLastIndex((one) => compare(one, first) <= 0)] ?? '#';
}

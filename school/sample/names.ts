import type { Random } from './random';

const surnames = [...'陈何李陆孟唐顾林沈宋周许江叶苏程傅方夏白秦温乔余罗谢韩冯董邵'];
const boys = (
  '思远 沐阳 星野 知行 景行 泽宇 子墨 浩然 明轩 嘉树 思齐 亦辰 天佑 俊熙 慕白 云帆 予安 一鸣 承宇 南乔 ' +
  '子航 一帆 清和 闻笛'
).split(' ');
const girls =
  '若曦 一宁 语桐 知夏 清越 书瑶 云舒 乐怡 可欣 佳禾 晨曦 梓萱 诗涵 依诺 初晴 令仪 千寻 望舒 小满 安歌'.split(
    ' ',
  );
const given = [...boys, ...girls];

export const sexOf = (name: string) => (boys.includes(name.slice(1)) ? '男' : '女');

/** The teachers of the sample campus, as its timetable names them. */
export const teachers = '周子航 许安然 宋雨薇 陈嘉禾 贺一帆 顾清和 江晚晴 陆闻笛'.split(' ');
/** Its first students, in the order they are put into its classes. */
export const firstStudents =
  '陈思远 李若曦 陆星野 唐予安 顾一宁 叶书瑶 苏景行 程乐怡 傅云舒 方泽宇 夏子墨 沈知夏 宋清越 何沐阳 林语桐'.split(
    ' ',
  );

const GIVEN_LATER =
  '孟知行 白可欣 秦浩然 温晨曦 乔明轩 余梓萱 罗嘉树 谢诗涵 韩思齐 冯依诺 董亦辰 邵初晴 白天佑 秦令仪 温俊熙 乔千寻 余慕白';

/** Nobody has these names until a story gives them. */
export const isGivenLater = (name: string) => GIVEN_LATER.includes(name);

/** Names of people: first these, then others. They repeat only after more than a thousand. */
export function* namesFrom({ between }: Random, first: string[] = []): Generator<string, never> {
  yield* first;
  const known = [...teachers, ...firstStudents];
  const count = surnames.length * given.length;
  // The step shares no factor with the count, so it comes by every name.
  for (let place = between(0, count - 1); ; place = (place + 367) % count) {
    const name = surnames[place % surnames.length] + given[Math.floor(place / surnames.length)];
    if (!known.includes(name) && !isGivenLater(name)) yield name;
  }
}

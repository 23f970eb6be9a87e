import type { Random } from './random';

const SURNAMES =
  '陈chen 何he 李li 陆lu 孟meng 唐tang 顾gu 林lin 沈shen 宋song 周zhou 许xu 江jiang 叶ye 苏su ' +
  '程cheng 傅fu 方fang 夏xia 白bai 秦qin 温wen 乔qiao 余yu 罗luo 谢xie 韩han 冯feng 董dong 邵shao';
const BOYS =
  '思远siyuan 沐阳muyang 星野xingye 知行zhixing 景行jingxing 泽宇zeyu 子墨zimo 浩然haoran ' +
  '明轩mingxuan 嘉树jiashu 思齐siqi 亦辰yichen 天佑tianyou 俊熙junxi 慕白mubai 云帆yunfan ' +
  "予安yu'an 一鸣yiming 承宇chengyu 南乔nanqiao " +
  '子航zihang 一帆yifan 清和qinghe 闻笛wendi';
const GIRLS =
  '若曦ruoxi 一宁yining 语桐yutong 知夏zhixia 清越qingyue 书瑶shuyao 云舒yunshu 乐怡leyi ' +
  '可欣kexin 佳禾jiahe 晨曦chenxi 梓萱zixuan 诗涵shihan 依诺yinuo 初晴chuqing 令仪lingyi ' +
  '千寻qianxun 望舒wangshu 小满xiaoman 安歌ange';

const sounds = new Map(
  `${SURNAMES} ${BOYS} ${GIRLS}`.split(' ').map((entry) => {
    const name = entry.replace(/[a-z']+/, '');
    return [name, entry.slice(name.length)];
  }),
);
const listed = (names: string) => names.replace(/[a-z']+/g, '').split(' ');
const surnames = listed(SURNAMES);
const boys = listed(BOYS);
const given = [...boys, ...listed(GIRLS)];

export const sexOf = (name: string) => (boys.includes(name.slice(1)) ? '男' : '女');

/** "陈思远" as "chen siyuan". */
export const pinyinOf = (name: string) =>
  `${sounds.get(name[0]) ?? name[0]} ${sounds.get(name.slice(1)) ?? name.slice(1)}`;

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

/*
 * Holds the fixed tables of the sample campus: courses, shared courses, stations, rooms and weekly
 * class plans. The tables refer to each other by plain names: a plan names its course and room,
 * and a room its station. Nothing in the types checks these names, so a renamed entry must be
 * changed wherever it is used. The plans are written as short rows that `plan` turns into full
 * records.
 */
import type { CardCategory } from '../../src/common/CardCategory';
import type { PictureName } from './files';

/** What a campus teaches, with the card that is sold for it. */
export const courses: { name: string; note: string; card: string; category?: CardCategory }[] = [
  { name: '少儿编程', note: 'Scratch与Python，7至14岁', card: '少儿编程年卡' },
  { name: '创意美术', note: '绘画、陶艺与手工，4至10岁', card: '创意美术课卡' },
  { name: '钢琴', note: '一对一，启蒙到十级', card: '钢琴课卡' },
  { name: '声乐', note: '一对一与合唱', card: '声乐课卡' },
  { name: '篮球', note: '体能与技巧，分龄训练', card: '篮球体能课卡' },
  { name: '书法', note: '硬笔与软笔', card: '书法课卡' },
  { name: '口才', note: '表达、演讲与主持', card: '口才课卡' },
  { name: '舞蹈', note: '中国舞，含考级', card: '舞蹈季卡', category: 'duration' },
  { name: '围棋', note: '入门到业余一段', card: '通用储值卡', category: 'fee' },
  { name: '瑜伽', note: '给爸爸妈妈的晚课', card: '瑜伽年卡', category: 'duration' },
];

/** What the headquarters shares with all campuses. */
export const sharedCourses = [
  { name: '亲子体验课', note: '家长和孩子一起上，每次一个主题', class_type: '集体班' },
  { name: '假期集训', note: '' },
];

/** The parts of a campus that have a name. */
export const stations = [
  { name: 'A区', address: '漕溪北路398号3楼', note: '电梯出来左手边', pictures: ['castle'] },
  { name: 'B区', address: '漕溪北路402号1楼' },
  { name: '滨江教学点', address: '龙腾大道2350号' },
] satisfies { name: string; address: string; note?: string; pictures?: PictureName[] }[];

/**
 * A room needs only a name; the rest is set where it differs from a plain classroom.
 */
interface SampleRoom {
  /**
   * Plans name their room by this text, so it has to match letter for letter.
   */
  name: string;
  /**
   * The name of an entry in `stations`, such as A区 for 302教室. Rooms without one belong to no named
   * part.
   */
  station?: string;
  court?: boolean;
  note?: string;
  pictures?: PictureName[];
}
/**
 * The seven names in the string become rooms with nothing but a name. They are split at spaces, so
 * a room whose name contains a space, or which has a note or station, needs an entry of its own.
 */
export const rooms: SampleRoom[] = [
  { name: '201画室', note: '请穿旧衣服来，画具由校区准备', pictures: ['star', 'spiral'] },
  ...'203教室 205教室 206教室 琴房1 琴房3 舞蹈房1 舞蹈房2'.split(' ').map((name) => ({ name })),
  { name: '302教室', station: 'A区' },
  { name: '报告厅', station: 'B区' },
  { name: '1号馆', court: true },
];

/**
 * One class with its weekly time. Day 6 also serves for yesterday: yesterday.ts finds its lessons
 * at -1 under plans with day 6, one week earlier. In the same way today.ts finds Scratch创意编程2班,
 * planned for day 4, at -3.
 */
export interface Plan {
  /**
   * The stories of today, yesterday and tomorrow find a lesson by its day and this name, so a new
   * name here has to be changed there too. Two plans with the same name on one day could not be
   * told apart.
   */
  name: string;
  course: string;
  teacher: string;
  assistant?: string;
  room: string;
  /** How many days after today its next lesson is; from then on it is weekly. */
  day: number;
  /**
   * Hours and minutes with a leading zero, as in 08:30; `plan` cuts start and end from one text.
   */
  start: string;
  end: string;
  /** How many students it has, and how many it can take (0 is no limit). One-to-one without. */
  students?: number;
  max?: number;
  /** Students book its lessons. */
  bookable?: boolean;
}

/**
 * Lets a class fit on one row below. The arguments go by position, and several neighbours are
 * plain strings, so swapping course and teacher would still compile. Rare fields such as
 * `assistant` and `bookable` go into `more`.
 */
const plan = (
  day: number,
  time: string,
  name: string,
  course: string,
  teacher: string,
  room: string,
  size = '',
  more: Partial<Plan> = {},
): Plan => {
  // '10:10-11:40' gives start 10:10 and end 11:40; the hyphen may stand only between the two.
  const [start, end] = time.split('-');
  // '11/16' gives 11 students and room for 16, '36/0' gives 36 without a limit. '0/15' is a group
  // that is still empty, which differs from no size at all: then both stay undefined and the class
  // is one-to-one.
  const [students, max] = size ? size.split('/').map(Number) : [];
  // `more` is spread last, so a field named there wins over the one from the row.
  return { day, start, end, name, course, teacher, room, students, max, ...more };
};

/**
 * The classes of a campus. The first ones get its first students. What happens in their lessons
 * these days is told in today.ts, yesterday.ts and tomorrow.ts.
 */
export const plans: Plan[] = [
  plan(0, '10:10-11:40', 'Python编程进阶2班', '少儿编程', '周子航', '302教室', '11/16', {
    assistant: '许安然',
  }),
  plan(0, '10:30-11:15', '钢琴一对一', '钢琴', '陈嘉禾', '琴房3'),
  plan(0, '19:40-20:25', '声乐一对一', '声乐', '陆闻笛', '琴房1'),
  plan(0, '08:30-10:00', '创意美术启蒙A班', '创意美术', '宋雨薇', '201画室', '12/12'),
  plan(0, '14:00-15:30', '篮球体能提高班', '篮球', '贺一帆', '1号馆', '6/10', { bookable: true }),
  plan(0, '16:00-17:30', '硬笔书法三年级班', '书法', '顾清和', '205教室', '11/14'),
  plan(0, '18:30-19:30', '少儿口才表达班', '口才', '许安然', '203教室', '10/18'),
  plan(0, '18:30-20:00', 'Scratch创意编程1班', '少儿编程', '周子航', '302教室', '12/16'),
  plan(0, '18:40-19:40', '创意美术进阶B班', '创意美术', '宋雨薇', '201画室', '10/12'),
  plan(0, '19:00-20:30', '中国舞考级四级班', '舞蹈', '江晚晴', '舞蹈房2', '15/20'),
  plan(0, '19:40-20:40', '围棋入门班', '围棋', '贺一帆', '206教室', '9/12'),
  plan(0, '20:00-21:00', '成人瑜伽晚课', '瑜伽', '江晚晴', '舞蹈房1', '3/12', { bookable: true }),
  plan(1, '09:00-10:30', 'Python编程入门1班', '少儿编程', '周子航', '302教室', '13/16'),
  plan(1, '10:00-11:00', '软笔书法启蒙班', '书法', '顾清和', '205教室', '8/14'),
  plan(1, '15:00-16:30', '篮球体能基础班', '篮球', '贺一帆', '1号馆', '14/20'),
  plan(1, '16:40-17:40', '小主持人班', '口才', '许安然', '203教室', '9/12'),
  plan(2, '18:00-19:30', '素描基础班', '创意美术', '宋雨薇', '201画室', '10/12'),
  plan(2, '18:30-20:00', '中国舞启蒙班', '舞蹈', '江晚晴', '舞蹈房2', '12/20'),
  plan(3, '18:00-19:00', '围棋提高班', '围棋', '贺一帆', '206教室', '7/12'),
  plan(3, '19:00-20:00', '少儿合唱班', '声乐', '陆闻笛', '203教室', '18/24'),
  plan(4, '18:30-20:00', 'Scratch创意编程2班', '少儿编程', '周子航', '302教室', '12/16'),
  plan(6, '18:00-19:00', '陶艺手工班', '创意美术', '宋雨薇', '201画室', '8/10'),
  plan(6, '19:00-19:45', '钢琴一对一(考级)', '钢琴', '陈嘉禾', '琴房3'),

  plan(0, '20:30-21:30', '街舞体验班', '舞蹈', '江晚晴', '舞蹈房2', '0/15'),
  plan(0, '21:00-22:00', '篮球夜场', '篮球', '贺一帆', '1号馆', '0/10', { bookable: true }),
  plan(0, '21:10-22:10', '夜间拉伸课', '瑜伽', '江晚晴', '舞蹈房1', '0/12', { bookable: true }),
  plan(1, '07:30-08:30', '晨间瑜伽课', '瑜伽', '江晚晴', '舞蹈房1', '5/12', { bookable: true }),
  plan(1, '09:00-10:00', '亲子瑜伽课', '瑜伽', '江晚晴', '舞蹈房1', '0/12', { bookable: true }),
  plan(1, '12:30-13:30', '午间拉伸课', '瑜伽', '江晚晴', '舞蹈房1', '0/12', { bookable: true }),
  plan(1, '13:00-14:30', '篮球对抗赛', '篮球', '贺一帆', '1号馆', '8/10', { bookable: true }),
  plan(1, '13:30-15:00', '校园合唱团', '声乐', '陆闻笛', '报告厅', '36/0'),
  plan(1, '10:30-11:15', '钢琴一对一(启蒙)', '钢琴', '陈嘉禾', '琴房3'),
  plan(1, '11:20-12:05', '声乐一对一(少儿)', '声乐', '陆闻笛', '琴房1'),
  plan(1, '14:00-15:00', '软笔书法一对一', '书法', '顾清和', '205教室'),
  plan(1, '16:00-16:45', '素描一对一', '创意美术', '宋雨薇', '201画室'),
  plan(6, '14:00-14:45', '钢琴一对一(陪练)', '钢琴', '陈嘉禾', '琴房3'),
  plan(6, '15:00-15:45', '声乐一对一(考级)', '声乐', '陆闻笛', '琴房1'),
  plan(6, '15:30-16:30', '硬笔书法一对一', '书法', '顾清和', '205教室'),
  plan(6, '16:00-16:45', '色彩一对一', '创意美术', '宋雨薇', '201画室'),
  plan(6, '16:30-17:30', '围棋一对一', '围棋', '贺一帆', '206教室'),
  plan(6, '20:00-21:00', '舒缓瑜伽课', '瑜伽', '江晚晴', '舞蹈房1', '8/12', { bookable: true }),
];

/*
 * Builds a small library of teaching material once, when the module loads, and answers the routes
 * that read it. A resource holds groups and topics, a topic holds files by view type and a
 * practice plan, and a directory holds further files. The nested data is flattened into lists of
 * topics, files and task groups, which most lookups by eid or title go through. Before anything is
 * sent, topicRow and fileRow reduce it to what the app's types name. The routes take nothing from
 * the school, so all schools in one process read the same data.
 */
import type * as Api from '../../src/resources/course_resources/CourseResourceApi';
import type {
  CourseFile,
  CourseTopic,
  ViewType,
} from '../../src/resources/course_resources/CourseResourceApi';
import { settings } from '../../src/settings';
import { page } from '../common/lists';
import { answer, answerAnyone, Refusal, type Routes } from '../common/routes';
import { iconUri } from '../icons/iconUri';
import { type PictureName, pictureKey } from '../sample/files';
import { orgs } from '../sample/people';
import type { PracticeTask, TaskGroup } from './practice';

/**
 * A view type without files has no key here, and so no tab in the topic's detail.
 */
type Files = Partial<Record<ViewType, SampleFile[]>>;
/**
 * Plain files carry an `attachment_eid`, directories an `eid`; the lookups below rely on that
 * difference.
 */
interface SampleFile extends CourseFile {
  /** What a document says. */
  text?: string;
  /** What a directory holds. */
  list?: SampleFile[];
}
/**
 * Groups and topics share this shape: a group has `topics` and no files or plan, a topic has
 * `files` and a plan that may be empty.
 */
interface SampleTopic extends CourseTopic {
  topics?: SampleTopic[];
  files?: Files;
  /** What can be practised online, a group a day. */
  plan?: TaskGroup[];
}

const blue = '#CFE1FF';
/**
 * One counter for resources, topics, files and task groups, so no two of them share an eid.
 * Arguments are evaluated before the call they belong to, so inner items are numbered first: the
 * first resource is course-1, its first document course-2, and the topic around it course-9.
 * Inserting an item shifts all later eids.
 */
let count = 0;
const nextEid = () => `course-${++count}`;

/**
 * The text stays on the server side; documentUrl gives an address only to files that have one.
 */
const document = (title: string, type_desc: string, size: number, text: string): SampleFile => ({
  title,
  type: 'file',
  type_desc,
  size,
  text,
  attachment_eid: nextEid(),
  icon_url: iconUri('notebook-pen', blue),
});
const picture = (title: string, name: PictureName): SampleFile => ({
  title,
  type: 'image',
  type_desc: '图片',
  size: 2400,
  attachment_eid: nextEid(),
  icon_url: settings.fileHost + pictureKey(name),
  url: settings.fileHost + pictureKey(name),
  file_key: pictureKey(name),
});
const song = (title: string): SampleFile => ({
  title,
  type: 'audio',
  type_desc: '音频',
  size: 3_200_000,
  attachment_eid: nextEid(),
  icon_url: iconUri('waves', blue),
});
/**
 * Gets an `eid` and no `attachment_eid`: it is opened by passing that eid as `directory_eid`.
 * Without further arguments the list is empty, as in '备用'.
 */
const directory = (title: string, ...list: SampleFile[]): SampleFile => ({
  eid: nextEid(),
  title,
  is_directory: true,
  type_desc: '目录',
  icon_url: iconUri('package-open', blue),
  list,
});
/**
 * Each further argument is one day's tasks, numbered by its place: the three arrays of the first
 * Scratch lesson become group_index 1, 2 and 3. Without any, the plan is an empty array, which
 * `practised` treats like no plan.
 */
const topic = (title: string, files: Files, ...plan: PracticeTask[][]): SampleTopic => ({
  eid: nextEid(),
  title,
  files,
  plan: plan.map((tasks, place) => ({ eid: nextEid(), group_index: place + 1, tasks })),
});
const task = (task_type: PracticeTask['task_type'], title: string): PracticeTask => ({
  task_type,
  title,
});
/**
 * A group is itself a topic, so the recursive helpers below can handle both alike.
 */
const group = (title: string, ...topics: SampleTopic[]): SampleTopic => ({
  eid: nextEid(),
  title,
  topics,
});

/** What teachers teach from: the same at all campuses of the sample. */
const resources = [
  {
    eid: nextEid(),
    title: '少儿编程课程包',
    cover_uri: settings.fileHost + pictureKey('robot'),
    groups: [
      group(
        'Scratch入门',
        topic(
          '第一课 小猫走迷宫',
          {
            courseware: [
              document('迷宫演示', 'PPT', 1_843_200, '小猫从左下角出发，碰到墙就回到起点。'),
              directory(
                '课堂图片',
                picture('城堡背景', 'castle'),
                picture('机器人角色', 'robot'),
                directory('备用'),
              ),
            ],
            teaching_plan: [
              document(
                '第一课教案',
                'Word',
                36_864,
                '一、认识舞台和角色\n二、用方向键移动\n三、碰到墙',
              ),
            ],
            material: [song('过关音乐')],
          },
          [task('video', '看：小猫怎么转弯'), task('quiz', '三道选择题')],
          [task('practice', '跟着做：碰墙回起点'), task('assignment', '上传你的迷宫')],
          [task('quiz', '小测验：坐标')],
        ),
        topic('第二课 会唱歌的键盘', {
          teaching_plan: [document('第二课教案', 'Word', 28_672, '每个按键对应一个音。')],
        }),
        topic('第三课 待上传', {}),
      ),
      group(
        'Python启蒙',
        topic('海龟画图', {
          courseware: [picture('转角91度', 'spiral'), picture('转角145度', 'star')],
          material: [document('海龟命令表', 'PDF', 51_200, 'forward 前进\nright 右转\npenup 抬笔')],
        }),
      ),
    ],
    topics: [],
  },
  {
    eid: nextEid(),
    title: '创意美术教案库',
    cover_uri: settings.fileHost + pictureKey('star'),
    groups: [],
    topics: [
      topic('星空瓶子', {
        courseware: [picture('范例一', 'bottle'), picture('范例二', 'bottles')],
        teaching_plan: [document('星空瓶子教案', 'Word', 40_960, '先铺底色，再点星星。')],
      }),
      topic('认识三原色', {}, [task('video', '红黄蓝的故事'), task('quiz', '哪两种颜色变成绿？')]),
      topic(
        '色彩练习计划',
        {},
        [task('page', '什么是冷暖色'), task('quiz', '分一分冷暖')],
        [task('video', '调出六种绿'), task('assignment', '上传你的色卡')],
        [task('audio', '听音乐选颜色')],
        [task('practice', '跟着老师说颜色')],
        [task('quiz', '对比色小测验')],
        [task('assignment', '画一张四色海报')],
      ),
    ],
  },
  {
    eid: nextEid(),
    title: '钢琴考级曲目',
    cover_uri: settings.fileHost + pictureKey('mug'),
    groups: [],
    topics: [],
  },
];

/**
 * Depth first, with a parent ahead of its children; a topic without `topics` ends the recursion.
 */
const topicsIn = (topics: SampleTopic[]): SampleTopic[] =>
  topics.flatMap((one) => [one, ...topicsIn(one.topics ?? [])]);
/**
 * Directories are in the result as well as what they hold, so that one inside another can be found
 * by its eid.
 */
const filesIn = (files: SampleFile[]): SampleFile[] =>
  files.flatMap((one) => [one, ...filesIn(one.list ?? [])]);

/**
 * Flattened once at load: a topic added to `resources` later would not be found by eid or title.
 */
const allTopics = resources.flatMap(({ groups, topics }) => topicsIn([...groups, ...topics]));
/**
 * Groups have no `files`, hence the default.
 */
const allFiles = allTopics.flatMap(({ files = {} }) => filesIn(Object.values(files).flat()));

/**
 * Groups are searched too, and the first of several equal titles wins.
 */
export const topicNamed = (title: string) => allTopics.find((one) => one.title === title);

const allGroups = allTopics.flatMap(({ plan = [] }) => plan);
/**
 * Keeps the order of the eids asked for; an unknown eid adds nothing, because flatMap drops the
 * empty array.
 */
export const groupsOf = (eids: string[]) =>
  eids.flatMap((eid) => allGroups.find((one) => one.eid === eid) ?? []);

/** Only the topics that have something to practise, and the groups of them. */
const practised = (topics: SampleTopic[]): SampleTopic[] =>
  topics.flatMap((one) => {
    // Children are decided first, since a group without a plan of its own stays if anything below
    // it has one. 'Scratch入门' stays with only its first lesson, while 'Python启蒙' drops out.
    const rest = practised(one.topics ?? []);
    // A copy with the shortened list: writing to `one` would remove topics from the shared data. A
    // topic without `topics` doesn't gain the key.
    return one.plan?.length || rest.length ? { ...one, ...(one.topics && { topics: rest }) } : [];
  });
/**
 * The piano resource fails this, having neither groups nor topics; the other two pass.
 */
const hasPlan = ({ groups, topics }: (typeof resources)[number]) =>
  practised([...groups, ...topics]).length > 0;

/**
 * The topic routes go through here, so an unknown eid is refused with a 404 and they needn't check
 * for undefined.
 */
function topicOf(eid: string) {
  const found = allTopics.find((one) => one.eid === eid);
  if (!found) throw new Refusal('主题不存在或已删除', 404);
  return found;
}

/**
 * Leaves out files and plan at each level, as the topic list doesn't carry them.
 */
const topicRow = ({ eid, title, topics }: SampleTopic): CourseTopic => ({
  eid,
  title,
  topics: topics?.map(topicRow),
});
/**
 * `text` and `list` exist only in the sample; a directory's content is fetched by another call
 * with its eid.
 */
const fileRow = ({ text: _, list: __, ...one }: SampleFile): CourseFile => one;

/** Where a document of the course resources can be read. */
export const documentUrl = (eid: string) =>
  allFiles.some(({ attachment_eid, text }) => attachment_eid === eid && text)
    ? `/api/course_documents/${eid}`
    : undefined;

/**
 * Turns & into &#38; and < into &#60;, so a title can't open a tag. Quotes stay as they are: the
 * results are placed between tags, not in attributes.
 */
const shown = (text: string) => text.replace(/[&<]/g, (sign) => `&#${sign.charCodeAt(0)};`);
/**
 * The line breaks of the text survive through `white-space:pre-line`; without it the browser would
 * join the lines.
 */
const documentPage = ({ title, text = '' }: SampleFile) => `<!doctype html>
<html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${shown(title)}</title>
<style>body{margin:0;padding:24px 20px;font:16px/1.75 sans-serif;color:#222;background:#fff}p{white-space:pre-line}</style>
<h2>${shown(title)}</h2><p>${shown(text)}</p></html>`;

export const courseResourceRoutes: Routes = {
  'GET /course_resources/list': answer<typeof Api.getCourseResources>(
    (_school, params, { org }) => {
      // An org that isn't among the sample's own gets an empty list, not a refusal.
      const own = orgs.some(({ id }) => id === org.id) ? resources : [];
      // The presence of `pn` decides, not its value: a paged call sees only resources with
      // something to practise, a call without it sees all of them.
      const rows = 'pn' in params ? page(own.filter(hasPlan), params) : own;
      return {
        course_resources: rows.map(({ eid, title, cover_uri }) => ({ eid, title, cover_uri })),
      };
    },
  ),
  'GET /course_topics/all': answer<typeof Api.getCourseTopics>(
    (_school, { course_resource_eid, need_practice_plan }) => {
      const found = resources.find(({ eid }) => eid === course_resource_eid);
      if (!found) throw new Refusal('课程资源不存在或已删除', 404);
      const { groups, topics } = found;
      // Groups and topics go through the same filter, so both halves of the answer follow
      // `need_practice_plan`.
      const rowsOf = (all: SampleTopic[]) =>
        (need_practice_plan ? practised(all) : all).map(topicRow);
      return { topic_groups: rowsOf(groups), course_topics: rowsOf(topics) };
    },
  ),
  'GET /course_topics/task_group/list': answer<typeof Api.getCourseTopicsTaskGroupList>(
    (_school, { course_topic_eid }) => ({
      list: (topicOf(course_topic_eid).plan ?? []).map(({ eid, group_index, tasks }) => ({
        eid,
        group_index,
        task_title_desc: tasks.map(({ title }) => title).join('、'),
      })),
    }),
  ),
  'GET /course_topics/detail': answer<typeof Api.getCourseTopicsDetail>(
    (_school, { course_topic_eid }) => ({
      tabs: [...(Object.keys(topicOf(course_topic_eid).files ?? {}) as ViewType[]), 'homework'],
    }),
  ),
  'GET /course_topics/file/detail': answer<typeof Api.getCourseTopicsFileDetail>(
    (_school, { course_topic_eid, view_type, directory_eid }) => {
      // A view type that the topic has no files for, such as the added 'homework' tab, gives an
      // empty list.
      const files = topicOf(course_topic_eid).files?.[view_type] ?? [];
      // Searches all depths of this tab, so a nested directory opens with its own eid alone. An
      // eid that isn't found there gives an empty list.
      const list = directory_eid
        ? (filesIn(files).find(({ eid }) => eid === directory_eid)?.list ?? [])
        : files;
      return { view_type, list: list.map(fileRow) };
    },
  ),
  'GET /course_documents/:eid': answerAnyone<(params: { eid: string }) => Promise<Response>>(
    (_school, { eid }) => {
      const found = allFiles.find(({ attachment_eid }) => attachment_eid === eid);
      if (!found) return new Response('Not found', { status: 404 });
      // The policy blocks scripts and anything loaded from elsewhere; 'unsafe-inline' is needed
      // for the page's own style element, and 'self' lets only pages of the same origin frame it.
      return new Response(documentPage(found), {
        headers: {
          'Content-Type': 'text/html;charset=utf-8',
          'Content-Security-Policy':
            "default-src 'none'; style-src 'unsafe-inline'; form-action 'none'; frame-ancestors 'self'",
        },
      });
    },
  ),
};

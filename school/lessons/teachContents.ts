/*
 * Keeps what each lesson teaches and serves it for reading, editing and looking back. The topic is
 * stored on the lesson, the text and attachments in school.contents, and contentRow joins the two
 * for the replies. A record is tied to its lesson by reference and found with contentOf. Sample
 * data is filled in by sampleContents, which needs the lessons and the contents array to be there
 * already.
 */
import type { AttachmentItem } from '../../src/common/attachments/AttachmentItem';
import type * as Api from '../../src/lessons/LessonApi/content';
import { settings } from '../../src/settings';
import type { Act } from '../books/Books';
import { keptAttachments } from '../common/attachments';
import { now } from '../common/clock';
import { nextId, page } from '../common/lists';
import { isSeen } from '../common/parts';
import { answer, Refusal, type Routes } from '../common/routes';
import { isToChange } from '../common/see';
import type { LessonRecord, School } from '../School';
import { timeOf } from '../sample/dates';
import { type PictureName, pictureKey } from '../sample/files';
import { during } from '../sample/lessons';
import { looksAfter } from '../timetable/figures';
import { lessonOf } from '../timetable/lessons';
import { lessonsOf } from '../timetable/settle';
import { spoken, tellOfLesson } from './lessonNotices';

/** What a lesson teaches. Its topic stands on the lesson itself. */
interface ContentRecord extends Act {
  id: number;
  /**
   * The record itself, not its id: lookups compare by identity, so a copied lesson would not find
   * its content.
   */
  lesson: LessonRecord;
  content: string;
  attachments: AttachmentItem[];
}
/**
 * Adds the field to the School type only. It creates no array, so contents must be set up before
 * anything here reads it.
 */
declare module '../School' {
  interface School {
    contents: ContentRecord[];
  }
}

/**
 * Keyed by the exact name of the course; a course not named here gets no sample content. The
 * picture is optional.
 */
const TOPICS: Record<string, [topic: string, content: string, picture?: PictureName][]> = {
  口才: [
    ['自我介绍', '每人一分钟，声音能让最后一排听见。'],
    ['我最喜欢的动物', '先说是什么，再说为什么。请孩子回家讲给爸爸妈妈听。'],
    ['绕口令', '从慢到快，三遍不出错。'],
  ],
  创意美术: [
    ['认识三原色', '用红黄蓝调出六种颜色。', 'star'],
    ['画一座彩色城堡', '先勾线，再分块涂色。画纸请带回家晾干。', 'castle'],
    ['瓶子里的海', '用层次表现远近。', 'bottle'],
  ],
  少儿编程: [
    ['顺序与事件', '让角色按顺序完成三个动作。', 'robot'],
    ['循环结构与海龟画图', '四次90度是正方形，角度差一点点会怎样？', 'spiral'],
  ],
};

/** What was taught in the last weeks, and is to be today where that is decided. */
export function sampleContents(school: School) {
  const today = timeOf(0);
  for (const lesson of school.lessons) {
    const { type, start_time, lesson_no = 0, class: of, topic } = lesson;
    const topics = TOPICS[of.course?.name ?? ''];
    // Past lessons are all filled, but from today on only those that have a topic, so undecided
    // ones stay open.
    if (!topics || type !== 'normal' || (start_time >= today && !topic)) continue;
    // A topic already set picks its own row. Otherwise the lesson's number goes round the list:
    // number 4 of three topics gives 4 % 3 = 1, the second row.
    const planned = topics.find(([name]) => name === topic) ?? topics[lesson_no % topics.length];
    const [name, content, picture] = planned;
    // Fills a gap only. A lesson whose topic isn't in the list keeps it, though its text comes
    // from the row picked by number.
    lesson.topic ??= name;
    // Without a picture this is undefined, and the attachments below stay empty.
    const url = picture && settings.fileHost + pictureKey(picture);
    const attachments = url ? [{ type: 'image' as const, url }] : [];
    const id = nextId(school, 'contents');
    school.contents.push({ id, lesson, content, attachments, ...during(lesson) });
  }
}

/**
 * Reads the topic from the lesson at the time of the reply, so a changed topic shows at once.
 */
const contentRow = ({ id, lesson, content, attachments }: ContentRecord) => ({
  id,
  topic: lesson.topic,
  content,
  attachments,
});

const RECENT = 6;

/**
 * Gives undefined for a lesson with nothing written, which callers use to tell adding from
 * editing.
 */
const contentOf = ({ contents }: School, lesson: LessonRecord) =>
  contents.find((one) => one.lesson === lesson);

export const teachContentRoutes: Routes = {
  'GET /lessons/content': answer<typeof Api.getLessonContentDetail>(
    (school, { lesson_id }, { org, staff }) => {
      const lesson = lessonOf(school, org, lesson_id);
      const content = contentOf(school, lesson);
      // Needs both: the staff member looks after the lesson, and the organisation may change it.
      return {
        teach_content: content && contentRow(content),
        top_menu: looksAfter(staff)(lesson) && isToChange(org, lesson) ? ['edit'] : [],
      };
    },
  ),
  'POST /teach_contents/update.json': answer<typeof Api.requestEditLessonContent>(
    (school, { lesson_id, topic, content, attachments, send_wechat_notify }, { org, staff }) => {
      const lesson = lessonOf(school, org, lesson_id);
      // Checked again on writing, since the menu above merely hides the entry.
      if (!looksAfter(staff)(lesson)) throw new Refusal('只有本节课的老师可以修改', 403);
      if (!topic) throw new Refusal('请输入课节名称');
      lesson.topic = topic;
      const written = { content, attachments: keptAttachments(attachments) };
      const old = contentOf(school, lesson);
      // Overwrites text and attachments in place. The id, time and author stay those of the first
      // writing, so an edit by a colleague doesn't move the record to that colleague's list.
      if (old) Object.assign(old, written);
      else {
        const act = { time: now(), by: staff };
        school.contents.push({ id: nextId(school, 'contents'), lesson, ...written, ...act });
      }
      // Comes last, so that nobody is told of a topic that wasn't saved.
      if (send_wechat_notify) tellOfLesson(school, lesson, `${spoken(lesson)}将学习「${topic}」`);
    },
  ),
  'GET /teach_contents/list/by_user': answer<typeof Api.getLessonContentListByUser>(
    ({ contents }, { kw, ...paging }, { person }) => {
      // The filter makes a new array, so sorting by latest time leaves the school's own order
      // alone.
      const own = contents
        .filter(({ by, lesson, content }) => {
          // Topic and text are searched as one string, and without a keyword everything of this
          // person is found.
          const isFound = !kw || `${lesson.topic}${content}`.includes(kw);
          return by?.user_id === person.id && isFound;
        })
        .sort((one, other) => other.time - one.time);
      const teach_contents = page(own, paging).map((one) => ({
        ...contentRow(one),
        user: one.by && { name: one.by.name },
        create_time: one.time,
      }));
      return { kw, teach_contents };
    },
  ),

  'GET /lesson/recent_content': answer<typeof Api.getLessonRecentContent>(
    (school, { lesson_id }, { org }) => {
      const lesson = lessonOf(school, org, lesson_id);
      // Includes the lesson itself, as its start equals the limit, and leaves out those the
      // organisation may not see.
      const until = lessonsOf(school, lesson.class).filter(
        (one) => one.start_time <= lesson.start_time && isSeen(org, one),
      );
      // Follows the order of the lessons, not of writing. From eight lessons in order of time,
      // each with content, the reply takes the last six and turns them round: 8, 7, 6, 5, 4, 3.
      const written = until.flatMap((one) =>
        school.contents.filter(({ lesson }) => lesson === one),
      );
      return {
        lesson_content: written
          .slice(-RECENT)
          .reverse()
          .map((one) => ({
            lesson_id: one.lesson.id,
            lesson_no: one.lesson.lesson_no,
            lesson_start_time: one.lesson.start_time,
            lesson_end_time: one.lesson.end_time,
            teach_content: contentRow(one),
          })),
      };
    },
  ),
};

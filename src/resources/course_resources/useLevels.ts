/*
 * Loads the course resources and keeps a stack of the levels opened from them. The first level
 * stays in `loaded`, the later ones in state, so `back` can never drop the first. Each opening
 * function asks for the next level and pushes it only if there is something to show, except that
 * topics are pushed even when empty. Until the first load has data, `levels` is empty.
 */
import { useState } from 'react';
import type { ApiError } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { useLoad } from '../../common/load/useLoad';
import {
  type CourseFile,
  type CourseResource,
  type CourseTopic,
  getCourseResources,
  getCourseTopics,
  getCourseTopicsDetail,
  getCourseTopicsFileDetail,
  type ViewType,
} from './CourseResourceApi';

/** Files of a topic that are for the same. */
export interface Section {
  course_topic_eid: string;
  view_type: ViewType;
  title: string;
  list: CourseFile[];
}
/** One step of the way from the org's resources to a file. */
export type Level =
  | { name: 'course_resources'; title: string; rows: CourseResource[] }
  | { name: 'topics'; title: string; rows: CourseTopic[] }
  | { name: 'files'; title: string; heading: string; rows: Section[] };

const FILES = '选择资源';
const SECTIONS = { courseware: '课件', teaching_plan: '教案', material: '资料库' };

/** The way that the user has taken into the course resources. */
export function useLevels() {
  const loaded = useLoad(async (loading): Promise<Level> => {
    const { course_resources: rows = [] } = await getCourseResources({ view_all: 1 }, loading);
    return { name: 'course_resources', title: '课程资源管理', rows };
  });
  /** Those below the first. */
  const [levels, setLevels] = useState<Level[]>([]);
  const [busy, setBusy] = useState(false);
  // Runs after a request, so it builds on the state of that moment rather than on the `levels` of
  // an older render.
  const push = (level: Level) => setLevels((old) => [...old, level]);
  /** A failed step leads nowhere; the user has been told. */
  const step = async (load: () => Promise<void>) => {
    // A further step is dropped while one loads; otherwise both replies would be stacked, one on
    // the other.
    if (busy) return;
    setBusy(true);
    // Swallowing the failure lets the next line run. Without it `busy` would stay true and block
    // later steps.
    await load().catch((_: ApiError) => {});
    setBusy(false);
  };

  const openResource = ({ eid, title }: CourseResource) =>
    step(async () => {
      const reply = await getCourseTopics({ course_resource_eid: eid });
      const { topic_groups = [], course_topics = [] } = reply;
      // Groups win over plain topics. With 2 groups and 5 topics in the reply, the level shows the
      // 2 groups.
      push({ name: 'topics', title, rows: topic_groups.length ? topic_groups : course_topics });
    });

  const openTopic = ({ eid, title, topics = [] }: CourseTopic) => {
    // Nested topics came along with their parent, so this step needs no request.
    if (topics.length) return push({ name: 'topics', title, rows: topics });
    return step(async () => {
      const { tabs = [] } = await getCourseTopicsDetail({ course_topic_eid: eid });
      // Tabs without an entry in `SECTIONS` are not asked for. The replies keep the order of the
      // tabs, and a single failed request fails the whole step, so no partial level appears.
      const replies = await Promise.all(
        tabs
          .filter((tab): tab is ViewType => tab in SECTIONS)
          .map(async (view_type) => ({
            ...(await getCourseTopicsFileDetail({ course_topic_eid: eid, view_type })),
            view_type,
          })),
      );
      // Tabs without files vanish: if courseware has 3 files and material has none, one section
      // titled 课件 is left.
      const rows = replies.flatMap(({ view_type, list = [] }) =>
        list.length ? { course_topic_eid: eid, view_type, title: SECTIONS[view_type], list } : [],
      );
      if (!rows.length) return toast('该主题无文件');
      push({ name: 'files', title: FILES, heading: title, rows });
    });
  };

  const openDirectory = ({ course_topic_eid, view_type }: Section, { eid, title }: CourseFile) =>
    step(async () => {
      const params = { course_topic_eid, view_type, directory_eid: eid };
      const { list = [] } = await getCourseTopicsFileDetail(params);
      if (!list.length) return toast('空文件夹');
      // Topic and view type are carried over, so that a directory inside this one can be opened
      // the same way.
      const rows = [{ course_topic_eid, view_type, title: '', list }];
      push({ name: 'files', title: FILES, heading: title, rows });
    });

  return {
    loaded,
    levels: loaded.data ? [loaded.data, ...levels] : [],
    /** To the level before. */
    back: () => setLevels((old) => old.slice(0, -1)),
    openResource,
    openTopic,
    openDirectory,
  };
}

import { get, LOADING, type Loading, type Paging } from '../../app/api';

export interface CourseResource {
  eid: string;
  title: string;
  cover_uri?: string;
}
/** A topic with its files, or a group of topics. */
export interface CourseTopic {
  eid: string;
  title: string;
  topics?: CourseTopic[];
}
/** `view_all`: all at once. By page come only those with something to practise. */
export const getCourseResources = (params: { view_all: 1 } | Paging, loading?: Loading) =>
  get<{ course_resources?: CourseResource[] }>('/course_resources/list', params, loading);
/** `need_practice_plan`: only what has something to practise. */
export const getCourseTopics = (params: { course_resource_eid: string; need_practice_plan?: 1 }) =>
  get<{ topic_groups?: CourseTopic[]; course_topics?: CourseTopic[] }>(
    '/course_topics/all',
    params,
    LOADING,
  );

/** What students practise online on one day. */
export interface CourseTaskGroup {
  eid: string;
  /** Its number within the topic. */
  group_index: number;
  task_title_desc: string;
}
export const getCourseTopicsTaskGroupList = (
  params: { course_topic_eid: string; need_practice_plan: 1 },
  loading?: Loading,
) => get<{ list?: CourseTaskGroup[] }>('/course_topics/task_group/list', params, loading);

/** What a topic's files are for. */
export type ViewType = 'courseware' | 'teaching_plan' | 'material';
export const getCourseTopicsDetail = (params: { course_topic_eid: string }) =>
  get<{ tabs?: (ViewType | 'homework')[] }>('/course_topics/detail', params, LOADING);

/** A file of a topic, or a directory. */
export interface CourseFile {
  /** Of a directory. */
  eid?: string;
  title: string;
  icon_url?: string;
  is_directory?: boolean;
  type?: 'file' | 'image' | 'video' | 'audio';
  type_desc?: string;
  /** Bytes. */
  size?: number;
  attachment_eid?: string;
  url?: string;
  file_key?: string;
}
export const getCourseTopicsFileDetail = (params: {
  course_topic_eid: string;
  view_type: ViewType;
  directory_eid?: string;
}) =>
  get<{ view_type?: ViewType; list?: CourseFile[] }>('/course_topics/file/detail', params, LOADING);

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
/** `view_all`: all at once. */
export const getCourseResources = (params: { view_all: 1 } | Paging, loading?: Loading) =>
  get<{ course_resources?: CourseResource[] }>('/course_resources/list', params, loading);
export const getCourseTopics = (params: { course_resource_eid: string }) =>
  get<{ topic_groups?: CourseTopic[]; course_topics?: CourseTopic[] }>(
    '/course_topics/all',
    params,
    LOADING,
  );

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

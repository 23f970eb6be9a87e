/*
 * Wraps the server's tag requests, for one student and for the whole org, and types the event that
 * a tag changed. The requests don't emit that event; whoever calls them has to. Tags chosen
 * earlier then go through `tagsAfter`: with "a" renamed to "b", ["a", "b"] becomes ["b"], as it
 * does when "a" is deleted, because a missing `now` drops the tag.
 */
import { uniq } from 'es-toolkit/array';
import { get, LOADING, type Loading, type Paging, post } from '../../app/api';
import type { AppEvents } from '../../app/events';
import type { Student } from '../Student';

/**
 * Merges into the app's event map at compile time only; `tagsAfter` takes its payload type from
 * there.
 */
declare module '../../app/events' {
  interface AppEvents {
    /** A tag has another name on every student, or is gone. */
    student_tag_changed: { tag: string; now?: string };
  }
}

/** Tags that were chosen before such a change. */
export const tagsAfter = (tags: string[], { tag, now }: AppEvents['student_tag_changed']) =>
  uniq(tags.flatMap((one) => (one === tag ? (now ?? []) : one)));

export const getStudentOrgTags = (loading?: Loading) =>
  get<{ tags?: string[] }>('/students/org_tags', {}, loading);
export const requestUpdateStudentTags = (params: { student_id: number; tags: string[] }) =>
  post('/students/tags.json', params, LOADING);

export interface StudentTag {
  tag: string;
  student_count?: number;
}
export const getStudentTagList = (params: Paging, loading?: Loading) =>
  get<{ list?: StudentTag[] }>('/students/tag_list', params, loading);
export const getStudentTagStudentList = (params: Paging & { tag: string }, loading?: Loading) =>
  get<{ list?: Student[] }>('/students/tag/student_list', params, loading);
/** Both change the tag on every student. */
export const updateStudentsTag = (params: { origin_tag: string; new_tag: string }) =>
  post('/students/tag/update.json', params, LOADING);
export const deleteStudentsTag = (params: { tag: string }) =>
  post('/students/tag/delete.json', params, LOADING);

/*
 * Reads and changes the rules by which lessons are consumed and notices are sent, for the org as a
 * whole and for single classes. The two halves run alike: one request reads the org's settings,
 * one edits them, one lists the classes that have their own, and two add or delete such a class.
 * Adding and deleting send only a `class_id`; the rules themselves go through the edit request,
 * which takes the same id to aim at a class.
 */
import { get, LOADING, type Loading, post, type ReadOnly } from '../../app/api';
import type { CardCategory } from '../../common/CardCategory';
import type { ScoreLevelRange } from '../../homework/HomeworkScoreRule';
import type { ConsumeRule, ConsumeRules } from '../rules/ConsumeRules';
import type { NotifyRules } from '../rules/NotifyRules';

/** A class that has rules of its own. */
interface Ruled {
  id: number;
  name: string;
}
interface OfClass {
  class_id: number;
}

/**
 * The reads here that take `loading` leave it to the caller, whereas the edits pass `LOADING`
 * themselves.
 */
export const getLessConsumeSettings = (loading?: Loading) =>
  get<
    {
      lesson_consume_setting?: ConsumeRules & {
        /** What the org's cards count by. */
        support_card_categories?: CardCategory[];
      };
    } & ReadOnly
  >('/org/lesson_consume_settings', {}, loading);
/** Changes the one that is named, of the class or else of the org. */
export const requestEditLessConsumeSettings = (
  params: Partial<OfClass> & Partial<Record<keyof ConsumeRules, ConsumeRule>>,
) =>
  post<{ lesson_consume_setting?: ConsumeRules }>(
    '/org/lesson_consume_settings/v2/edit.json',
    params,
    LOADING,
  );
export interface ConsumingClass extends Ruled {
  lesson_consume_setting?: ConsumeRules;
}
export const getOrgLessonConsumeSettingsClasses = (loading?: Loading) =>
  get<{ classes?: ConsumingClass[] }>('/org/lesson_consume_settings/classes', {}, loading);
export const requestOrgLessonConsumeAddClass = (params: OfClass) =>
  post('/org/lesson_consume_settings/classes/add', params, LOADING);
export const requestOrgLessonConsumeDeleteClass = (params: OfClass) =>
  post('/org/lesson_consume_settings/classes/delete', params, LOADING);

/** The lists of levels that homework can be marked by. */
export const getOrgScoreDefaultLevelRanges = () =>
  get<{ default_level_ranges?: ScoreLevelRange[] }>('/org/default_level_ranges', {}, LOADING);

export const getOrgNotifySettings = (loading?: Loading) =>
  get<{ notify_setting?: NotifyRules } & ReadOnly>('/org/notify_settings', {}, loading);

/** When a lesson's students are reminded of it. */
export interface ReminderTimes {
  /**
   * Entries have the same types as the `id`s in `ReminderOptions`, so a picked option's id fits
   * here unchanged.
   */
  lesson_time_before: (number | string)[];
  /** The hour of the day before, "" for none. */
  lesson_time_fixed_before: string;
}
/**
 * A `ReminderTimes` value must carry both of its fields and has no `class_id`; in the other form
 * every field may be left out.
 */
export const requestEditNotifySettings = (params: Partial<OfClass & NotifyRules> | ReminderTimes) =>
  post<{ notify_setting?: NotifyRules }>('/org/notify_settings/v3/edit.json', params, LOADING);
export interface NotifyingClass extends Ruled {
  notify_setting?: NotifyRules;
}
export const getOrgNotifySettingsClasses = (loading?: Loading) =>
  get<{ classes?: NotifyingClass[] }>('/org/notify_settings/classes', {}, loading);
export const requestOrgNotifyAddClass = (params: OfClass) =>
  post('/org/notify_settings/classes/add', params, LOADING);
export const requestOrgNotifyDeleteClass = (params: OfClass) =>
  post('/org/notify_settings/classes/delete', params, LOADING);

/**
 * Both fields may be missing, so a reader has to cope with no list and no hour.
 */
export interface ReminderOptions {
  lesson_time_befores?: { id: number | string; title: string; selected?: boolean }[];
  lesson_time_fixed_before?: string;
}
export const getNotifySettingsLessonTimeBefores = (loading?: Loading) =>
  get<ReminderOptions>('/org/notify_settings/lesson_time_befores', {}, loading);

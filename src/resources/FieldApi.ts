import { get, LOADING, type Loading, post } from '../app/api';
import type { CustomFieldDef } from '../common/CustomFieldDef';

/** What is recorded of every student. `create_leads`: of one who is only interested so far. */
export const getStudentCustomFields = (params: { create_leads?: 1 } = {}, loading?: Loading) =>
  get<{
    /** They can't be removed or moved. */
    fixed_fields?: CustomFieldDef[];
    variable_fields?: CustomFieldDef[];
  }>('/fields/student', params, loading);

/** The usual student fields that can be added. */
export const getStudentBuiltInFields = () =>
  get<{ list?: CustomFieldDef[] }>('/fields/student/built_in', {}, LOADING);

export const requestAddStudentField = (params: { refer_keys: string[] } | CustomFieldDef) =>
  post('/fields/student/add.json', params, LOADING);
export const requestUpdateStudentCustomField = (params: CustomFieldDef) =>
  post('/fields/student/update.json', params, LOADING);
export const requestDeleteStudentField = (params: { refer_key?: string }) =>
  post('/fields/student/delete.json', params, LOADING);
export const requestChangeStudentFieldOrder = (params: { refer_keys: string[] }) =>
  post('/fields/student/change_order.json', params, LOADING);
export const requestChangeStudentFieldRequired = (params: {
  refer_key?: string;
  required: boolean;
}) => post('/fields/student/required_change.json', params, LOADING);

/** By what the org knows a lead again: "+" joins what must all match, "|" parts alternatives. */
export type LeadsStrategy =
  'mobile' | 'name+mobile' | 'mobile|wechat_username' | 'mobile+name|wechat_username+name';

export const getLeadsFieldsSetting = (loading?: Loading) =>
  get<{ leads_fields?: CustomFieldDef[]; leads_deduplicate_strategy?: LeadsStrategy }>(
    '/org/leads_fields/setting',
    {},
    loading,
  );
export const requestChangeLeadsFieldRequired = (params: {
  refer_key?: string;
  required: boolean;
}) => post('/org/leads_fields/setting.json', params, LOADING);
export const requestChangeLeadsStrategy = (params: { leads_deduplicate_strategy: LeadsStrategy }) =>
  post('/org/leads_deduplicate_strategy/update.json', params, LOADING);

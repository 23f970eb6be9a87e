/*
 * Holds the requests for mass messages: reading the list, one message and its students, and
 * writing, changing, deleting or resending one. The functions keep no state and return what the
 * server answers. Reads mostly leave the loading indicator to the caller, while the writes pass
 * LOADING themselves.
 */
import { get, LOADING, type Loading, type Paging, post } from '../../app/api';
import type { AttachmentParam } from '../../common/attachments/getParamsAttachments';
import type { Student } from '../../students/Student';
import type { MassRange, WechatMass, WechatMassStudent } from './WechatMass';

/**
 * Merged into the app's own event table, so that emit knows this name. undefined means that it
 * carries no data: listeners have to fetch the list again.
 */
declare module '../../app/events' {
  interface AppEvents {
    refreshWechatNotifyList: undefined;
  }
}

/** Under the letters that their names begin with. */
type UnderLetters<Row = Student> = Record<string, Row[]>;

export const getOrgWechatMasses = (params: Paging, loading?: Loading) =>
  get<{ wechat_masses?: WechatMass[] }>('/org/v2/wechat_masses', params, loading);
/**
 * loading is left to the caller because WechatMassDetail also calls this while polling.
 */
export const getOrgWechatMass = (wechat_mass_id: number, loading?: Loading) =>
  get<{ wechat_mass: WechatMass }>('/org/wechat_mass', { wechat_mass_id }, loading);

/**
 * Takes no loading option. The letters only group the rows; WechatMassDetail flattens them into
 * one list.
 */
export const getOrgWechatMassNotReceivedStudents = (wechat_mass_id: number) =>
  get<{ not_received_students?: UnderLetters<WechatMassStudent> }>(
    '/org/wechat_mass/not_received_students',
    { wechat_mass_id },
  );
export const getOrgWechatMassReceivedStudents = (wechat_mass_id: number) =>
  get<{ received_students?: UnderLetters<WechatMassStudent> }>(
    '/org/wechat_mass/received_students',
    { wechat_mass_id },
  );
/** Whom it is for. */
export const getOrgWechatMassStudents = (params: { wechat_mass_id: number }, loading?: Loading) =>
  get<{ students?: UnderLetters }>('/org/wechat_mass/students', params, loading);
/** Who can be written to. */
export const getOrgCanSendWechatMassStudents = (params: object = {}, loading?: Loading) =>
  get<{ students?: UnderLetters }>('/org/can_send_wechat_mass_students', params, loading);

/**
 * The ids belong to the range: student_ids go with 'choice_students', class_ids with 'class', and
 * 'all_in_progress' needs neither. The form's receiversOf keeps to this.
 */
export interface WechatMassParams {
  content: string;
  range: MassRange;
  feedback: boolean;
  attachments?: AttachmentParam[];
  student_ids?: number[];
  class_ids?: number[];
  /** Unix seconds. Left out, it goes out at once. */
  send_time?: number;
}
export const createWechatMass = (params: WechatMassParams) =>
  post('/org/wechat_mass/create.json', params, LOADING);
/** Only while it waits for its time. What is left out is no longer wanted. */
export const updateWechatMass = (params: WechatMassParams & { wechat_mass_id: number }) =>
  post('/org/wechat_mass/update.json', params, LOADING);
/**
 * The type admits only the text and the attachments, so receivers, receipt and time can't be
 * changed by this call.
 */
export const updateContentWechatMass = (
  params: Pick<WechatMassParams, 'content' | 'attachments'> & { wechat_mass_id: number },
) => post('/org/wechat_mass/update_content.json', params, LOADING);
/**
 * Addressed by id alone, like resending; a deleted message can still be shown, marked by its
 * deleted field.
 */
export const deletedWechatMass = (wechat_mass_id: number) =>
  post('/org/wechat_mass/deleted.json', { wechat_mass_id }, LOADING);
/** To whoever hasn't confirmed it yet. */
export const resendWechatMass = (wechat_mass_id: number) =>
  post('/org/wechat_mass/resend.json', { wechat_mass_id }, LOADING);

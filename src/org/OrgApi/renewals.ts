import { get, LOADING, post, type ReadOnly } from '../../app/api';

/** When a card waits for its renewal: with less on it, or a nearer end, than this. */
export interface RenewNotifySettings {
  /** Class hours. */
  remain_threshold?: number;
  /** Days. */
  expire_threshold?: number;
  remain_yuan_threshold?: number;
  /** Parents are reminded by themselves, on so many days. */
  renew_notify_open?: boolean;
  renew_notify_repeat_count?: number;
}
export const getRenewNotifySettings = () =>
  get<RenewNotifySettings & ReadOnly>('/org/renew_notify_settings', {}, LOADING);
/** What isn't named stays as it is. */
export const requestEditRenewNotifySettings = (params: RenewNotifySettings) =>
  post('/org/renew_notify_settings/edit.json', params, LOADING);

/** What a card's holder can be reminded with. */
export interface RenewNotifyTemplate {
  template_code: string;
  name: string;
  title: string;
  content: string;
}
export const requestNotifyTemplatesCardRenew = (student_card_id: number) =>
  get<{ templates?: RenewNotifyTemplate[] }>(
    '/notify_templates/card_renew',
    { student_card_id },
    LOADING,
  );
export const requestSendStudentCardNotify = (params: {
  notify_name: string;
  student_card_id: number;
}) => post('/student_cards/renew/notify', params, LOADING);

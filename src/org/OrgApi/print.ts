import { LOADING, post } from '../../app/api';

/** What an org prints on its receipts besides. */
export interface ReceiptPrintSetting {
  /** The note of the order. */
  show_note?: boolean;
  /** At the end. */
  welcome_text?: string;
}

declare module '../../app/events' {
  interface AppEvents {
    /** The welcome text has been saved. */
    change_print_setting_edit: ReceiptPrintSetting;
  }
}

/** What is left out stays as it is. */
export const requestPrintSettingEdit = (params: ReceiptPrintSetting) =>
  post<{ print_setting?: ReceiptPrintSetting }>('/org/print/setting_edit.json', params, LOADING);

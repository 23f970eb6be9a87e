/*
 * Adds the receipt print setting to an org and lets it be edited, with the route offered under the
 * terms of setsUp.
 */
import type * as Api from '../../src/org/OrgApi/print';
import type { ReceiptPrintSetting } from '../../src/org/OrgApi/print';
import { setsUp } from '../common/family';
import { answer, offeredBy, type Routes } from '../common/routes';

declare module '../School' {
  interface Org {
    print_setting?: ReceiptPrintSetting;
  }
}

export const printSettingRoutes: Routes = offeredBy(
  'GET /student_orders/v2/order_receipt',
  setsUp,
  {
    'POST /org/print/setting_edit.json': answer<typeof Api.requestPrintSettingEdit>(
      (_, changes, { org }) => {
        // Changes come last and win, while fields not sent keep their value. Spreading undefined
        // adds nothing, so the first edit needs no setting beforehand.
        org.print_setting = { ...org.print_setting, ...changes };
        return { print_setting: org.print_setting };
      },
    ),
  },
);

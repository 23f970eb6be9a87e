import { get, type Loading } from '../../app/api';

/** What the students tab counts, and which of it the user may see. Money is fen. */
export interface StudentsHome {
  show_student_orders_block?: boolean;
  student_orders?: { today_order_total_amount?: number };
  today_paid_order_count?: number;
  today_unpaid_order_count?: number;

  show_student_block?: boolean;
  show_renew_manage?: boolean;
  show_need_to_allocation_cards?: boolean;
  show_pending_loss_list?: boolean;
  wechat_notify_enable?: boolean;
  students?: {
    in_progress_student_count?: number;
    need_renew_card_count?: number;
    need_allocation_card_count?: number;
    /** Without a lesson in the past two weeks. */
    pending_loss_students_count?: number;
    birthday_in_week?: number;
    wechat_no_bind_count?: number;
  };

  show_leads_block?: boolean;
  leads?: {
    followed_leads_count?: number;
    today_need_follow_leads_count?: number;
    overdue_leads_count?: number;
  };
}
export const getStudentsHome = (loading?: Loading) =>
  get<StudentsHome>('/students/main_page2', {}, loading);

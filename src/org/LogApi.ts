import { get, type Loading, type Paging } from '../app/api';

export interface LogEntry {
  log: string;
  /** Unix seconds. */
  create_time?: number;
}
interface LogReply {
  logs?: LogEntry[];
}

/** The record whose log is asked for. */
export type LogOf =
  | { order_id: number }
  | { leads_id: number }
  | { class_id: number }
  | { lesson_id: number; is_appointment: boolean }
  | { sign_id: number };

function pathOf(of: LogOf) {
  if ('order_id' in of) return '/logs/order';
  if ('leads_id' in of) return '/logs/leads';
  if ('class_id' in of) return '/logs/class';
  if ('sign_id' in of) return '/sign/logs';
  return of.is_appointment ? '/lessons/appointment_list' : '/logs/lesson';
}

export const getLogs = (params: Paging & LogOf, loading?: Loading) =>
  get<LogReply>(pathOf(params), params, loading);

/** The log of something taken off a card without a lesson. */
export const getStudentCardConsumeLogs = (
  params: Paging & { data_id: number; consume_type: string },
  loading?: Loading,
) => get<LogReply>('/logs/student_card_consume', params, loading);

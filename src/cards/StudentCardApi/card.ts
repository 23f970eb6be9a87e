import { get, LOADING, type Loading, post, type ReadOnly } from '../../app/api';
import type { StudentCard } from '../StudentCard';

/** Something on a card, as the card's page lists it. Counts are class hours, days or yuan. */
export interface PurchaseRow {
  id: number;
  status: 'not_start' | 'in_progress' | 'finished';
  remain_desc: string;
  expire_desc?: string;
  /** Where it came from. */
  new_order_rights_desc?: string;
  total_count: number;
  /** With what was used before it was recorded, which `used_lesson_count` tells apart. */
  used_count: number;
  used_lesson_count: number;
  move_out_count: number;
  rights_refund_count: number;
}

interface GuestConsume {
  /** Lessons that the student booked, or visited for once. */
  consume_type: 'appointment' | 'temp';
  class: { id: number; name: string };
  total_used_count: number;
}
export interface ClassConsume {
  consume_type: 'class';
  /** The student's membership of the class. */
  id: number;
  current_class: { name: string; type: '1v1' | 'normal'; deleted?: boolean; closed?: boolean };
  last_action_type?: 'quit';
  org_name?: string;
  progress_desc?: string;
  total_used_count: number;
}
export type CardClassConsume = GuestConsume | ClassConsume;

export interface StudentCardDetailInfo extends ReadOnly {
  student_card: StudentCard;
  buttons: ('move_out' | 'free' | 'more')[];
  more_menu: (
    | 'renew_notify'
    | 'refund_v2'
    | 'cancel_terminate'
    | 'change_card_type'
    | 'enable_renew_prompt'
    | 'terminate'
  )[];
  order_rights: PurchaseRow[];
  normal_class_consume: CardClassConsume[];
  simple_consume_count: number;
  booking_consume_count: number;
}
export const getStudentCardDetail = (params: { student_card_id: number }, loading?: Loading) =>
  get<StudentCardDetailInfo>('/student_cards/v3/detail', params, loading);

/** A card is closed and opened again, or nobody is to be reminded of renewing it. */
export const requestStudentCardsChangeProperty = (
  params: { student_card_id: number } & ({ renew_notify: boolean } | { terminated: boolean }),
) => post('/student_cards/change_property.json', params, LOADING);

/** Whether students join classes with a card only, and how they join a lesson for once. */
export const getBindCardBeforeClass = () =>
  get<{ bind_card_before_class?: boolean; add_temp_student_by?: 'student_card' | 'student' }>(
    '/orgs/bind_card_before_class',
  );

/** The lessons of a class are no longer paid with the card. */
export const requestStudentCardUnbindClass = (params: { stream_id: number }) =>
  post('/student_cards/unbind_stream.json', params, LOADING);

/** The classes that a card pays, or has paid. */
export interface CardAllocation {
  student?: { id: number; name: string };
  /** It can be put into another class. */
  can_allocation?: boolean;
  classes?: {
    name: string;
    closed?: boolean;
    deleted?: boolean;
    last_action_type?: 'quit';
    /** When the student joined, in Unix seconds. */
    create_time?: number;
  }[];
}
export const getStudentCardAlreadyAllocationClass = (
  { student_card_id }: { student_card_id: number },
  loading?: Loading,
) =>
  get<CardAllocation>(
    '/student_cards/allocation_info',
    { student_card_id, include_appointment_class: true },
    loading,
  );

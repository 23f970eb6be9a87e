/*
 * Shows the record of one membership in a class, which the requests call a stream, and corrects
 * it. Reading goes through moveToSee to recordOf, which turns the joining and the leaving move
 * into segments with the sign records and the menus the caller may use. Each correction first gets
 * its move or member from moveToChange or memberToChange and only then changes the time, cancels
 * the move or erases the membership. The menus are just an offer: the corrections look the move up
 * again for the caller.
 */
import { sumBy } from 'es-toolkit';
import type * as Api from '../../src/classes/ClassRecordApi';
import type { FixAction, StreamDetail, StreamSegment } from '../../src/classes/ClassRecordApi';
import { attendancesOf } from '../attendance/signRecords';
import { isClosed } from '../books/cards';
import { exact } from '../books/sums';
import { signRecord } from '../cards/cardConsumes';
import type { Use } from '../cards/cardUses';
import { studentCard } from '../cards/studentCards';
import { arranges } from '../common/family';
import { isTheirs } from '../common/parts';
import { answer, type Caller, Refusal, type Routes } from '../common/routes';
import { moveToSee } from '../common/see';
import { namedOf } from '../common/studentRow';
import { isOpenTo } from '../crm/leads';
import type { School } from '../School';
import { isOnRecord, typeOf } from '../timetable/figures';
import { cancelMove, changeMove, entriesOf, erase } from '../timetable/members';
import { hasLeft } from '../timetable/roll';
import { usedCount } from '../timetable/signsBooks';
import type { ClassMember, Move } from '../timetable/Timetable';
import { mayCorrect, mayTakeOut, memberToChange, moveRow, moveToChange } from './memberships';

/**
 * Keyed by everything typeOf can return, so a new kind of move does not compile until it has its
 * entry. A transfer can be cancelled only from the class the student left; the move-in offers a
 * change of time alone.
 */
const FIXES: Record<ReturnType<typeof typeOf>, FixAction[]> = {
  add: ['change_add_time'],
  'move-in': ['change_transfer_time'],
  'move-out': ['change_transfer_time', 'cancel_transfer'],
  quit: ['change_quit_time', 'cancel_quit'],
};

const VERBS = { add: '加入', 'move-in': '转入', 'move-out': '转出', quit: '退出' };

function titleOf(move: Move) {
  const { member, other } = move;
  const type = typeOf(move);
  // Names the other class of a transfer: a move into A from B reads 转入「A」（由B）, the move out of A
  // to B reads 转出「A」（到B）. Joining and quitting without another class get no brackets.
  const side = other && `（${type === 'move-in' ? '由' : '到'}${other.class.name}）`;
  return `${VERBS[type]}「${member.class.name}」${side ?? ''}`;
}

function segment(move: Move, signs: StreamSegment['signs']): StreamSegment {
  // Every type but '1v1' is sent as 'group', and a closed class offers no corrections whatever the
  // move is.
  const { class: of } = move.member;
  return {
    action: {
      ...moveRow(move),
      id: move.id,
      title: titleOf(move),
      class: { id: of.id, type: of.type === '1v1' ? '1v1' : 'group' },
    },
    signs,
    menus: of.closed ? [] : FIXES[typeOf(move)],
  };
}

/** The lessons of a membership, as the student's sign records tell them. */
const usesIn = (school: School, member: ClassMember): Use[] =>
  entriesOf(school, member)
    .filter(({ lesson, entry }) => isOnRecord(school, lesson, entry))
    .map((one) => ({ ...one, count: usedCount(one.lesson, one.entry) }));

function recordOf(school: School, member: ClassMember, caller: Caller): StreamDetail {
  const { org, staff } = caller;
  const { id, class: of, student, card, joined, left } = member;
  const uses = usesIn(school, member);
  // The sign, absence and leave figures count what attendancesOf makes of the uses, while
  // total_used_count and the list of signs are built from the uses themselves. The numbers
  // therefore need not match.
  const counted = attendancesOf(school, uses);
  const count = (is: (use: Use) => boolean) => counted.filter(is).length;
  // A leaving move on the membership is enough to take the buttons away, even where hasLeft does
  // not yet say so.
  const isHere = !hasLeft(member) && !left && !of.closed;
  // One failed condition makes the whole record read-only: no buttons, no binding or unbinding of
  // a card, no removal and no menus on the segments.
  const isFixed = of.org_id !== org.id || !isTheirs(org, member) || !mayTakeOut(caller)(member);
  // toReversed makes a copy, so uses keeps its order.
  const signs = uses.toReversed().map((use) => signRecord(school, use));
  // The leaving move comes before the joining one, and the signs hang on the joining segment alone
  // so that they are not shown twice. Each segment also loses its menus when mayCorrect turns down
  // its move, even if the record as a whole is open to change.
  return {
    stream_id: id,
    class_id: of.id,
    student: { ...namedOf(student), mobiles: student.mobiles },
    student_card: card && studentCard(school, card),
    use_type: card?.card_type.category,
    total_used_count: exact(sumBy(uses, (use) => use.count)),
    sign_count: count(({ entry }) => !!entry.signed),
    absent_count: count(({ entry }) => entry.tag === '旷课'),
    ask_for_leave_count: count(({ entry }) => entry.tag === '请假'),
    buttons:
      isHere && !isFixed ? ['transfer', 'quit', ...(card && arranges(staff) ? TEMP : [])] : [],
    top_menus: [
      ...(isOpenTo(school, caller)(student) ? DETAIL : []),
      ...(card && !isFixed && !isClosed(card) && org.no_card_before_class && arranges(staff)
        ? UNBIND
        : []),
      ...(isFixed ? [] : REMOVE),
    ],
    can_bind_card: !isFixed && student.org_id === org.id && arranges(staff),
    other_org_class: of.org_id !== org.id,
    segs: [...(left ? [left] : []), joined].map((move) => ({
      ...segment(move, move === joined ? signs : []),
      ...((isFixed || !mayCorrect(caller)(move)) && { menus: [] }),
    })),
  };
}
/**
 * These lists are declared after recordOf but read only when it runs, by which time the module has
 * loaded. as const keeps the literal types that the buttons and menus ask for.
 */
const DETAIL = ['student_detail'] as const;
const TEMP = ['add_temp_lesson'] as const;
const UNBIND = ['cancel_bind_card'] as const;
const REMOVE = ['remove_student'] as const;

function cancel(school: School, move: Move, type: 'quit' | 'move-out') {
  // The move may have become another kind since the page was loaded. The test also keeps the two
  // requests apart: cancel_quit cannot undo a transfer.
  if (typeOf(move) !== type) throw new Refusal('记录已变化，请刷新后重试');
  cancelMove(school, move);
}

export const classRecordRoutes: Routes = {
  'GET /streams/detail': answer<(params: { stream_id: number }) => Promise<StreamDetail>>(
    (school, { stream_id }, caller) =>
      recordOf(school, moveToSee(school, caller, stream_id).member, caller),
  ),
  'POST /streams/change_time': answer<typeof Api.streamsChangeTime>(
    (school, { action_id, time }, caller) => {
      // Written as a negation so that NaN and a missing time are refused too; time <= 0 would let
      // both pass.
      if (!(time > 0)) throw new Refusal('请选择时间');
      changeMove(school, moveToChange(school, caller, action_id), time);
    },
  ),
  'POST /streams/cancel_quit': answer<typeof Api.streamsCancelQuit>(
    (school, { action_id }, caller) =>
      cancel(school, moveToChange(school, caller, action_id), 'quit'),
  ),
  'POST /streams/cancel_transfer': answer<typeof Api.streamsCancelTransfer>(
    (school, { action_id }, caller) =>
      cancel(school, moveToChange(school, caller, action_id), 'move-out'),
  ),
  'POST /streams/delete': answer<(params: { stream_id: number }) => Promise<void>>(
    (school, { stream_id }, caller) => erase(school, memberToChange(school, caller, stream_id)),
  ),
};

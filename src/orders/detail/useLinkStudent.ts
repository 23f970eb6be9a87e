/*
 * Connects an order that was paid first to its student. Both ways in gather what the payer has
 * told, let askWho look for matching students and show them, and then part: a chosen student goes
 * on to the next step directly, a new one goes through the student form, filled in by recordOf.
 * They differ in where the details come from and in whether the purchase is already known.
 */
import { useNavigation } from '@react-navigation/native';
import { pickBy } from 'es-toolkit/object';
import { jumpPage } from '../../app/navigation';
import { useModal } from '../../app/useModal';
import { SelectRelationStudentModal } from '../../settlement/detail/SelectRelationStudentModal';
import { ageOf } from '../../students/ageText';
import type { StudentValues } from '../../students/StudentApi/record';
import type { StudentOrder, ToldStudent } from '../StudentOrder';
import { studentOrderRelatedStudent } from '../StudentOrderApi/paidFirst';

interface Told extends ToldStudent {
  name?: string;
  mobile?: string;
  relation?: string;
}

/**
 * Keeps only strings with something in them, so null, numbers and empty text never reach a query
 * or a form.
 */
const known = <Values extends object>(values: Values) =>
  pickBy(values, (value) => typeof value === 'string' && !!value) as Partial<Values>;

/** What the record of a new student begins with. A number needs to be somebody's. */
export function recordOf({ name, mobile, relation, ...told }: Told): StudentValues {
  const { address, birthday, sex, school, grade } = told;
  // A stated age wins over one worked out from the birthday. The result is made a string because
  // known would drop a number; with neither at hand it is dropped as well.
  const age = told.age || (birthday && `${ageOf({ birthday }) ?? 0}`);
  return {
    ...known({ name, address, birthday, sex, school, grade, age }),
    ...(mobile && relation && { mobiles: [{ mobile, relation }] }),
  } as StudentValues;
}

/** Finds or registers the student of an order that somebody has paid first. */
export function useLinkStudent({ order, card_items = [] }: StudentOrder) {
  const navigation = useNavigation();
  const openModal = useModal();
  const student_order_id = order.id;

  /** Asks who it is; resolves without a student for somebody new. */
  async function askWho({ name: student_name, mobile }: Told) {
    const query = known({ student_name, mobile });
    // With neither name nor mobile there is nothing to search by: no request is sent, and the
    // modal opens with an empty list.
    const isKnown = Object.keys(query).length > 0;
    const { list: related = [] } = isKnown ? await studentOrderRelatedStudent(query) : {};
    return openModal(SelectRelationStudentModal, { related });
  }

  return {
    /** It is known what was bought. */
    async complete() {
      const [card_item = {}] = card_items;
      // What was told with the first item overrides what was told with the order, key by key.
      const told = { ...order.student_info_json, ...card_items[0]?.item?.goods_info?.stu_info };
      const answer = await askWho(told);
      // No answer means the modal was dismissed, and nothing happens. An answer without a student
      // means somebody new.
      if (!answer) return;
      const { student } = answer;
      if (student) {
        const params = { student, card_item, student_order_id };
        return jumpPage(navigation, 'student_relation_student_order', params);
      }
      const student_info_dict = recordOf(told);
      jumpPage(navigation, 'student_info_form', {
        from: 'perfect_student_to_bind_card',
        student_info_dict,
        card_item,
        student_order_id,
      });
    },

    /** Only money has come: what is bought with it follows. */
    async enrol() {
      const {
        student_name: name,
        student_mobile: mobile,
        ...info
      } = order.unified_collection_code_info_json ?? {};
      // The payer's number is taken as the student's own. Without a relation, recordOf would leave
      // the number out.
      const told = { ...info, name, mobile, relation: '本人' };
      const answer = await askWho(told);
      if (!answer) return;
      const { student } = answer;
      if (student) {
        const params = { student, bind_student_order: order };
        return jumpPage(navigation, 'create_student_order', params);
      }
      jumpPage(navigation, 'student_info_form', {
        from: 'perfect_student_to_buy_card',
        student_info_dict: recordOf(told),
        student_order: order,
      });
    },
  };
}

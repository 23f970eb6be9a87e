import type { PickedMedia } from '../../app/NativeUtils/Native';
import type { CustomFieldDef } from '../../common/CustomFieldDef';
import type { Intention } from '../../crm/Leads';
import type { OrgMember } from '../../org/OrgMember';
import type { Student } from '../Student';
import type { StudentManager } from '../StudentApi/choices';
import type { StudentValues } from '../StudentApi/record';

/** What the form is for: a new student or lead, a change, or the rest of a record that an order began. */
export const TITLES = {
  register_student: '登记学员',
  edit_student: '编辑学员',
  perfect_student_to_bind_card: '完善学员信息',
  perfect_student_to_buy_card: '关联学员报名',
  register_student_to_crm_trial: '登记试听学员',
  register_student_to_create_leads: '录入生源线索',
};

export interface RecordFormProps {
  from: keyof typeof TITLES;
  student?: Partial<Student>;
  student_info_dict?: StudentValues;
  /** What the record is completed for. */
  card_item?: object;
  student_order_id?: number;
  student_order?: object;
}

/** What has been filled in. */
export interface Filled {
  fields: CustomFieldDef[];
  values: StudentValues;
  picture?: PickedMedia;
  manager?: Partial<StudentManager>;
  /** Of a lead: who talks with them, and how much they want to enrol. */
  salesman?: Partial<OrgMember>;
  intention?: Intention;
}

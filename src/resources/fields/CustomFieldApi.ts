import { get, LOADING } from '../../app/api';
import type { CustomFieldDef } from '../../common/CustomFieldDef';

interface FieldList {
  list?: CustomFieldDef[];
}

/** The student fields that such a form can ask for. */
export const getFieldsStudentUsedBy = (params: {
  used_by: 'smart_form' | 'goods' | 'receipt_order';
}) => get<FieldList>('/fields/student/used_by', params, LOADING);

/** What a new smart form asks for. */
export const getSmartFormDefaultFields = (params: { used_by: 'smart_form' }) =>
  get<FieldList>('/fields/default_list', params, LOADING);

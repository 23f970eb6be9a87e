/** Whose fields a screen is about: it goes along as `from`. */
export const CustomFieldOriginTable = {
  CUSTOM_FIELD_FROM_CUSTOM_STUDENT_FIELD: 'custom_student_fields',
  CUSTOM_FIELD_FROM_CREATE_SMART_FORM: 'create_smart_form',
  CUSTOM_FIELD_FROM_GOODS: 'create_smart_form_goods',
  CUSTOM_FIELD_FROM_RECEIPT_ORDER: 'receipt_order',
} as const;

export type CustomFieldOrigin =
  (typeof CustomFieldOriginTable)[keyof typeof CustomFieldOriginTable];

import {
  get,
  getExportFile,
  getImageFile,
  LOADING,
  type Loading,
  type Paging,
  post,
} from '../../app/api';
import type { AttachmentParam } from '../../common/attachments/getParamsAttachments';
import type { CustomFieldDef } from '../../common/CustomFieldDef';
import type {
  SmartFormCollection,
  SmartFormDetailInfo,
  SmartFormRow,
} from '../smart_forms/SmartForm';

interface OfForm {
  smart_form_id: number;
}

export const getSmartFormList = (params: Paging, loading?: Loading) =>
  get<{ smart_forms?: SmartFormRow[]; total_count?: number }>('/crm/smart_form', params, loading);
export const getSmartFormDetail = ({ smart_form_id }: OfForm, loading?: Loading) =>
  get<SmartFormDetailInfo>(`/crm/smart_form/detail/v3/${smart_form_id}`, {}, loading);

/** Where the parents' mini program shows the form. */
export const getSmartFormPreviewUri = (params: OfForm) =>
  get<{ uri?: string; mini_program_user_name?: string }>(
    '/crm/smart_form/preview_uri',
    params,
    LOADING,
  );
/** The code that parents scan to fill it in. */
export const getSmartFormQrCode = (params: OfForm) =>
  getImageFile('/crm/smart_form/qr_code', params, LOADING);

/** Ends the collecting, or takes it up again. */
export const updateSmartFormStatus = (params: OfForm & { status: 'expired' | 'effect' }) =>
  post('/crm/smart_form/update_status.json', params, LOADING);
export const deleteSmartForm = (params: OfForm) =>
  post('/crm/smart_form/delete.json', params, LOADING);

/** The whole form: what is left out is none. */
export interface WrittenSmartForm {
  title: string;
  description?: string;
  default_tag?: string;
  /** Whoever shares the code follows who comes by it. */
  share_qr_code_as_follower?: true;
  /** Or else always the same person; a user's id. */
  default_salesman_id?: number;
  attachments?: AttachmentParam[];
  fields?: CustomFieldDef[];
}
export const createSmartFormV2 = (params: WrittenSmartForm) =>
  post('/crm/smart_form/v2/create.json', params, LOADING);
export const updateSmartFormV2 = (params: WrittenSmartForm & OfForm) =>
  post('/crm/smart_form/v2/update.json', params, LOADING);

export const getSmartFormCollections = (
  { smart_form_id, ...params }: Paging & OfForm,
  loading?: Loading,
) =>
  get<{ list?: SmartFormCollection[]; total_count?: number }>(
    `/crm/smart_form/${smart_form_id}/collections`,
    params,
    loading,
  );
export const requestSmartFormCollectionsExport = ({ smart_form_id }: OfForm) =>
  getExportFile(`/crm/smart_form/${smart_form_id}/collections/export`, {}, LOADING);

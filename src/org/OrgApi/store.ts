import { getImageFile, LOADING } from '../../app/api';

/** The code that opens the mini program at one thing, as the Base64 text of a JPEG. */
export const getMiniStoreQrCode = (params: {
  org_id: number;
  refer_id: number;
  refer_type: 'pre_order' | 'receipt_order' | 'student_order';
  /** Who invites to a group buy. */
  share_user_id?: number;
}) => getImageFile('/mini_store/qr_code', params, LOADING);

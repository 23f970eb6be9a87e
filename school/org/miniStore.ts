/*
 * Answers a QR code request with a picture of the address made from the given type and id.
 */
import type { getMiniStoreQrCode } from '../../src/org/OrgApi/store';
import { qrPicture } from '../common/qrPicture';
import { answer, type Routes } from '../common/routes';

export const miniStoreRoutes: Routes = {
  'GET /mini_store/qr_code': answer<typeof getMiniStoreQrCode>((_, { refer_type, refer_id }) =>
    qrPicture(`https://mini.example/${refer_type}/${refer_id}`),
  ),
};

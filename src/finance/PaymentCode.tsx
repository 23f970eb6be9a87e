import { getLocalOrg } from '../app/NativeUtils/store';
import { aliyunImageURL } from '../common/CommonUtils/aliyunImageURL';
import { QrCode } from '../common/codes/QrCode';

/** A code that payers scan, with the school's logo if it has one. */
export function PaymentCode(code: { text: string; size: number }) {
  const { logo, logo_uri } = getLocalOrg();
  return (
    <QrCode {...code} logo={logo && logo_uri ? aliyunImageURL(logo_uri, 40, 40) : undefined} />
  );
}

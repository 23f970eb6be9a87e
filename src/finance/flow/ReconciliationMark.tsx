import CircleAlert from 'lucide-react-native/icons/circle-alert';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { color } from '../../app/look';
import type { PaymentReconciliation } from '../FinancePayment';

const MARKS = {
  confirmed: { icon: CircleCheck, ink: color.mute, label: '确认到账' },
  exception: { icon: CircleAlert, ink: color.amber, label: '异常' },
};

export const reconciliationText = ({ status }: PaymentReconciliation = {}) =>
  status && MARKS[status]?.label;

/** Whether a payment was found on its account. One that nobody has looked for has no mark. */
export function ReconciliationMark({ status }: Pick<PaymentReconciliation, 'status'>) {
  const mark = status && MARKS[status];
  if (!mark) return null;
  const { icon: Icon, ink, label } = mark;
  return <Icon size={16} strokeWidth={2.25} color={ink} aria-label={label} />;
}

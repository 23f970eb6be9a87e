import { Page } from '../../app/Page';
import { getLogs, type LogOf } from '../LogApi';
import { LogList } from './LogList';

interface Props {
  order_id?: number;
  leads_id?: number;
  class_id?: number;
  lesson_id?: number;
  /** The lesson's bookings instead of its changes. */
  is_appointment?: boolean;
  sign_id?: number;
}

/** The one record that is asked for, and the title of its log. */
function wanted({
  order_id,
  leads_id,
  class_id,
  lesson_id,
  is_appointment = false,
  sign_id,
}: Props): [LogOf, string] | undefined {
  if (order_id) return [{ order_id }, '修改日志'];
  if (leads_id) return [{ leads_id }, '修改日志'];
  if (class_id) return [{ class_id }, '班级操作记录'];
  if (lesson_id) return [{ lesson_id, is_appointment }, is_appointment ? '约课记录' : '修改日志'];
  if (sign_id) return [{ sign_id }, '签到日志'];
}

/** What was done to an order, a lead, a class, a lesson, its bookings or a sign. */
export default function ViewLog(props: Props) {
  const [of, title] = wanted(props) ?? [];
  return (
    <Page title={title}>
      {of && <LogList load={(paging, loading) => getLogs({ ...paging, ...of }, loading)} />}
    </Page>
  );
}

import { Page } from '../../app/Page';
import { PagedList } from '../../common/list/PagedList';
import { getAppointmentConsumes, getUseDetailLeaveRecord } from '../StudentCardApi/consumes';
import { useSignList } from '../useSignList';
import { StudentAppointmentLeaveRecordCell } from './StudentAppointmentLeaveRecordCell';

interface Props {
  /** The lessons that were missed at no cost, thanks to this purchase. */
  order_rights_id?: number;
  /** Otherwise those of a class that were booked and paid with this card. */
  student_card_id?: number;
  class_id?: number;
}

/** Lessons of one student that concern one card. */
export default function StudentAppointmentLeaveRecord({
  order_rights_id = 0,
  student_card_id = 0,
  class_id = 0,
}: Props) {
  const records = useSignList((paging) =>
    order_rights_id
      ? getUseDetailLeaveRecord({ ...paging, order_rights_id })
      : getAppointmentConsumes({ ...paging, student_card_id, class_id }),
  );
  return (
    <Page title={order_rights_id ? '请假记录' : '约课签到记录'}>
      <PagedList
        {...records}
        row={StudentAppointmentLeaveRecordCell}
        textAt={64}
        empty="暂无数据"
      />
    </Page>
  );
}

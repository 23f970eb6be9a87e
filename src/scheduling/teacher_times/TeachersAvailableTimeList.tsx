/*
 * Form that adds, edits or deletes one bookable weekly time of a teacher. An item with an id puts
 * it in edit mode: the item's values seed the state, which the time rows and weekday buttons then
 * change. Saving checks the state first, then either adds it as it is or, when editing, fetches
 * the current list and merges the form with what is there now. Saving and deleting go back only
 * after their request has resolved, so a failed one does not leave the page.
 */
import { xor } from 'es-toolkit';
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { ask } from '../../common/ask';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { keepTheirRows, keepTheirs } from '../../common/form/keepTheirs';
import { Scroll } from '../../common/form/Scroll';
import { TimeRow } from '../../common/form/TimeRow';
import { useSubmit } from '../../common/form/useSubmit';
import { todayIs } from '../../common/time/Day';
import {
  getOrgTeacherAvailableTime,
  getOrgTeacherAvailableTimeAdd,
  getOrgTeacherAvailableTimeDelete,
  getOrgTeacherAvailableTimeEdit,
  type TeacherAvailableTime,
} from '../TeacherTimeApi';
import { Weekdays } from '../Weekdays';

interface Props {
  teacher_id?: number;
  org_id?: number;
  child_org_id?: number;
  /** Left out, a new one is made. */
  item?: TeacherAvailableTime;
}

const MIDNIGHT = '00:00';

/**
 * Narrows a time to what the form edits, so that the copy the form opened with and the server's
 * current one can be compared field by field. Missing days count as none.
 */
const fieldsOf = ({ start_time, end_time, days = [] }: TeacherAvailableTime) => ({
  start_time,
  end_time,
  days,
});

/** A time of day at which students can book a teacher, on some days of the week. */
export default function TeachersAvailableTimeList(props: Props) {
  const { teacher_id = 0, child_org_id, org_id: own = 0, item } = props;
  const goBack = useGoBack();
  const [start_time, setStart] = useState(item?.start_time || MIDNIGHT);
  const [end_time, setEnd] = useState(item?.end_time || MIDNIGHT);
  /** From 1 for Monday. */
  const [days, setDays] = useState(item?.days ?? []);
  const day = todayIs();

  const submit = useSubmit(async () => {
    // Comparing text gives the order of time because hours and minutes have two digits each, as in
    // "09:00" < "12:00". Equal times are refused too, so a new form left at 00:00 to 00:00 stops
    // here.
    if (end_time <= start_time) return toast('结束时间不能早于开始时间');
    if (!days.length) return toast('请勾选星期');
    // A child org goes before the own one. Without either, org_id is sent as 0.
    const whose = { teacher_id, org_id: child_org_id || own };
    // Days stay in the order of ticking, not of the week: xor appends a new day and drops one
    // ticked again, so 5, 1, 2, 3, 2 leaves [5, 1, 3].
    const written = { start_time, end_time, days };
    if (item?.id) {
      const { list = [] } = await getOrgTeacherAvailableTime(whose, LOADING);
      // Someone else may have changed the time while the form was open. If it is gone from the
      // list, the opened item takes its place: no foreign change is seen and the edit is still
      // sent under its id.
      const now = list.find(({ id }) => id === item.id) ?? item;
      const [given, theirs] = [item, now].map(fieldsOf);
      // Sending the form alone would undo a colleague's change. Say the time was opened as
      // 09:00-12:00, a colleague moved its end to 11:00 and this user only unticked Saturday:
      // 11:00 stays and Saturday goes.
      await getOrgTeacherAvailableTimeEdit({
        ...whose,
        ...keepTheirs(written, given, theirs, ['start_time', 'end_time']),
        days: keepTheirRows(days, given.days, theirs.days),
        teacher_available_times_id: item.id,
      });
    } else {
      await getOrgTeacherAvailableTimeAdd({ ...whose, ...written });
    }
    goBack();
  });

  const remove = useSubmit(async () => {
    if (!item || !(await ask('确认删除此时间段？'))) return;
    await getOrgTeacherAvailableTimeDelete({ teacher_available_times_id: item.id });
    goBack();
  });

  return (
    <Page
      title={item?.id ? '修改时间段' : '添加时间段'}
      right={<HeaderButton title="确定" onPress={submit} />}
    >
      <Scroll>
        <Rows>
          <TimeRow
            label="从"
            title="选择开始时间"
            day={day}
            value={start_time}
            onChange={setStart}
          />
          <TimeRow label="到" title="选择结束时间" day={day} value={end_time} onChange={setEnd} />
        </Rows>
        <Card title="每星期">
          <Weekdays
            chosen={days.map((one) => one - 1)}
            onPress={(weekday) => setDays(xor(days, [weekday + 1]))}
          />
        </Card>
      </Scroll>
      {!!item?.id && (
        <BottomBar>
          <Button kind="delete" title="删除此时间段" onPress={remove} />
        </BottomBar>
      )}
    </Page>
  );
}

/*
 * Draws the form in which a follow-up record is written or changed, and sends it.
 * `useFollowRecord` holds what is typed and the rows draw from it; on submit its `written` either
 * yields the body or ends the attempt. With an id in `activity` the body is merged with the record
 * as it now stands and sent as an update, otherwise a new record is created. Both ways end with an
 * event for the lists, the removal of local files and the way back.
 */
import { pickBy } from 'es-toolkit';
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { emit } from '../../app/events';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { keepTheirs } from '../../common/form/keepTheirs';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import { requestCreateActivity, requestUpdateActivity } from '../../students/StudentApi/activities';
import type { LeadsActivity } from '../LeadsActivity';
import { getDetail } from '../TeacherReviewAndStudentWorksApi';
import { ContactMethodRow } from './ContactMethodRow';
import { FollowRecordText } from './FollowRecordText';
import { sentOf, useFollowRecord } from './useFollowRecord';

interface Props {
  /** The record to edit. */
  activity?: Partial<LeadsActivity>;
  /** Whom a new one is about, and the lesson or the free deduction that led to it. */
  student_id?: number;
  lesson_id?: number;
  simple_consume_id?: number;
}

/** Writes down what was said about a student. */
export default function AddEditFollowRecord({ activity = {}, ...about }: Props) {
  const { id: student_activity_id, save_to_moment: isSaved } = activity;
  const goBack = useGoBack();
  const record = useFollowRecord(activity);
  const [save_to_moment, setSave] = useState(false);

  const submit = useSubmit(async () => {
    const written = record.written();
    if (!written) return;
    // `false` spreads to nothing, so a record that is already saved is sent without the flag and
    // an edit can't switch it off.
    const more = !isSaved && { save_to_moment };
    if (student_activity_id) {
      const place = { student_activity_id };
      const { student_activity: now = activity } = await getDetail(
        'student_activity',
        place,
        LOADING,
      );
      const { contact_method_desc } = activity;
      // Three states meet here: what is written, what the form was opened with, and what is stored
      // now. The contact method from the opening stands in if the fresh record has no such field.
      const whole = keepTheirs(written, sentOf(activity), sentOf({ contact_method_desc, ...now }));
      const reply = await requestUpdateActivity({ ...place, ...whole, ...more });
      emit('refresh_activity_list', { type: 'edit', activity: reply.student_activity ?? {} });
    } else {
      const { student_id, lesson_id, simple_consume_id } = about;
      // Missing ids drop out: student 7 without a lesson gives just `{ student_id: 7 }`.
      const ids = pickBy({ student_id, lesson_id, simple_consume_id }, Boolean);
      await requestCreateActivity({ ...ids, ...written, ...more });
      emit('refresh_activity_list', { type: 'create' });
    }
    // Reached only when the request went through, so a failed one keeps the files for another try.
    // It reads the items from the mounted editor and therefore comes before the page is left.
    record.clear();
    goBack();
  });

  return (
    <Page
      dropsTyped
      title={student_activity_id ? '编辑跟进记录' : '添加跟进记录'}
      right={<HeaderButton title="提交" onPress={submit} />}
    >
      <Scroll>
        <FollowRecordText record={record} />
        <Rows>
          <ContactMethodRow record={record} />
          {isSaved ? (
            <PickedRow label="成长记录" value="已保存到成长档案" />
          ) : (
            <SwitchRow
              label="保存到成长记录"
              note="打开后，也会通过微信通知到学生/家长"
              isOn={save_to_moment}
              onChange={setSave}
            />
          )}
        </Rows>
      </Scroll>
    </Page>
  );
}

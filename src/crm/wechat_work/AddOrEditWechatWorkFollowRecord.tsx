/*
 * Edits or creates a follow-up record for a WeChat Work contact. `useFollowRecord` holds what is
 * entered, and both the text and the contact method work on that one `record`. Submitting reads
 * it, sends it to one of two requests, clears it and leaves the page.
 */
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { ContactMethodRow } from '../../growth/follow_record/ContactMethodRow';
import { FollowRecordText } from '../../growth/follow_record/FollowRecordText';
import { useFollowRecord } from '../../growth/follow_record/useFollowRecord';
import type { LeadsActivity } from '../../growth/LeadsActivity';
import { createWechatWorkActivities, updateWechatWorkActivities } from '../WechatWorkApi';

interface Props {
  /** Whom a new record is about. */
  external_userid?: string;
  /** The record to edit. */
  activity?: LeadsActivity;
}

/** Writes down what was said to a friend in WeChat Work. */
export default function AddOrEditWechatWorkFollowRecord({ external_userid = '', activity }: Props) {
  const goBack = useGoBack();
  const record = useFollowRecord(activity);
  const submit = useSubmit(async () => {
    // A falsy result from `written()` ends the submission before any request, with the page still
    // open.
    const written = record.written();
    if (!written) return;
    // The id decides, not the mere presence of `activity`: one without an id is created as a new
    // record for `external_userid`. The page title follows the same test.
    if (activity?.id) {
      await updateWechatWorkActivities({ contact_activity_id: activity.id, ...written });
    } else await createWechatWorkActivities({ external_userid, ...written });
    // Comes after the awaited request, so a rejected one skips it and what was typed is kept for
    // another try.
    record.clear();
    goBack();
  });
  return (
    <Page
      dropsTyped
      title={activity?.id ? '编辑跟进记录' : '添加跟进记录'}
      right={<HeaderButton title="提交" onPress={submit} />}
    >
      <Scroll>
        <FollowRecordText record={record} />
        <Rows>
          <ContactMethodRow record={record} />
        </Rows>
      </Scroll>
    </Page>
  );
}

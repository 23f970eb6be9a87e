/*
 * Writes or edits a follow-up record, for a lead or for a card in a renewal plan. `senderOf` picks
 * the request from the props, `useFollowRecord` holds the text and the contact method, and the
 * next follow-up time is kept here. On submit the parts are joined and sent, and only then is the
 * draft cleared and the page left.
 */
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { keepTheirs } from '../../common/form/keepTheirs';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { chooseMoment } from '../../common/time/chooseMoment';
import { ContactMethodRow } from '../../growth/follow_record/ContactMethodRow';
import { FollowRecordText } from '../../growth/follow_record/FollowRecordText';
import {
  sentOf,
  useFollowRecord,
  type WrittenActivity,
} from '../../growth/follow_record/useFollowRecord';
import type { LeadsActivity } from '../../growth/LeadsActivity';
import {
  getRenewPlanItemDetail,
  requestRenewPlanCreateActivity,
  requestRenewPlanUpdateActivity,
} from '../../renewals/RenewPlanApi';
import { createCrmActivities, getLeadsDetail, updateCrmActivitiesV2 } from '../CrmApi';

interface Props {
  /** Whom a new record is about. */
  leads_id?: number;
  /** Or the card in a renewal plan that any record is about. */
  is_renew_plan?: boolean;
  /**
   * Needed for a new record about a card, and also to look up the present state of one that is
   * edited.
   */
  renew_plan_item_id?: number;
  /** The record to edit. */
  activity?: LeadsActivity;
}

/**
 * In seconds, as are the times of the records.
 */
const HOUR = 3600;

/**
 * Asks for all records, as the one being edited may not be among the recent ones.
 */
const ALL = { show_all_activity: '1' } as const;
const talksWith = async (leads_id = 0) =>
  (await getLeadsDetail({ leads_id, ...ALL }, LOADING)).activities;
const talksAbout = async (renew_plan_item_id = 0) =>
  (await getRenewPlanItemDetail({ renew_plan_item_id, cpp: 100, ...ALL }, LOADING))
    .student_activities;

/** Where a record belongs; nowhere without an id. */
function senderOf({ leads_id, is_renew_plan, renew_plan_item_id, activity }: Props) {
  // An edit sends the whole record, so what a colleague changed meanwhile would be overwritten. It
  // is therefore fetched again, and `keepTheirs` merges three states: what was written, what the
  // form began with, and what the server has now. If the form began with 考虑中 and 电话, the user
  // wrote 决定续费 and a colleague set 微信, then 决定续费 and 微信 are sent.
  if (activity?.id) {
    const update = is_renew_plan ? requestRenewPlanUpdateActivity : updateCrmActivitiesV2;
    return async (record: WrittenActivity) => {
      const entries = await (is_renew_plan ? talksAbout(renew_plan_item_id) : talksWith(leads_id));
      // A record that is no longer found falls back to the one the form began with, so that
      // nothing counts as changed by others.
      const now = entries?.find((one) => one.activity.id === activity.id)?.activity ?? activity;
      const whole = keepTheirs(record, sentOf(activity), sentOf(now));
      return update({ activity_id: activity.id, ...whole });
    };
  }
  if (leads_id) return (record: WrittenActivity) => createCrmActivities({ leads_id, ...record });
  if (is_renew_plan && renew_plan_item_id) {
    return (record: WrittenActivity) =>
      requestRenewPlanCreateActivity({ renew_plan_item_id, ...record });
  }
}

/** Writes down what was said to a lead, or about a card that is to be renewed. */
export default function AddOrEditLeadsFollowRecord(props: Props) {
  const { activity = {} as Partial<LeadsActivity> } = props;
  const goBack = useGoBack();
  const record = useFollowRecord(activity);
  // In seconds; 0 stands for no time chosen.
  const [next, setNext] = useState(activity.next_follow_time ?? 0);

  // The picker starts at the time already set, but never before now; with none set it starts an
  // hour from now. Only whole hours are kept: 14:37 becomes 14:00.
  async function chooseNext() {
    const now = Math.floor(Date.now() / 1000);
    const present = Math.max(next, now + (next ? 0 : HOUR));
    const first = dayjs.unix(now).format();
    const chosen = await chooseMoment(present, { title: '下次跟进时间', hours: true, first });
    setNext(dayjs.unix(chosen).startOf('hour').unix());
  }

  const send = senderOf(props);
  const submit = useSubmit(async () => {
    // `written()` comes first, and without a result from it nothing is sent. A time of 0 is left
    // out of the request. If `send` fails, neither `clear` nor `goBack` runs, so the draft isn't
    // lost.
    const written = record.written();
    if (!written || !send) return;
    await send({ ...written, ...(next > 0 && { next_follow_time: next }) });
    record.clear();
    goBack();
  });

  return (
    <Page
      dropsTyped
      title={activity.id ? '编辑跟进记录' : '添加跟进记录'}
      right={<HeaderButton title="提交" onPress={submit} />}
    >
      <Scroll>
        <FollowRecordText record={record} />
        <Rows>
          <ContactMethodRow record={record} />
          <PickedRow
            label="下次跟进时间"
            value={next ? formatTime(next, 'YYYY-MM-DD HH:mm') : ''}
            onPress={chooseNext}
          />
        </Rows>
      </Scroll>
    </Page>
  );
}

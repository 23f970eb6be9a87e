/*
 * Collects a reason and a notification switch, and sends either a suspension or its withdrawal.
 * `suspended` picks the wording, the note at the top and the name under which the reason travels.
 * Several lessons go out in one batch, after which the opener is told; a single one has its own
 * request. Neither way asks about later lessons.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { LongText } from '../../common/form/LongText';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import { requestBatchLessonSuspend, requestUpdateSuspend } from '../LessonApi/changing';

interface Props {
  lesson_id?: number;
  /** Several at once, in place of `lesson_id`. `didRefresh` is told. */
  lesson_ids?: number[];
  didRefresh?: () => void;
  /** False lets them take place again. */
  suspended?: boolean;
}

/**
 * Counted with `length`, that is in UTF-16 units: 40 Chinese characters pass and 41 don't, while
 * an emoji takes up at least two in most cases.
 */
const LONGEST = 40;
const ON = {
  title: '办理停课',
  placeholder: '输入停课原因(必填)',
  notify: '通知学员停课',
  missing: '请输入停课原因',
};
const OFF = {
  title: '取消停课',
  placeholder: '输入取消停课原因(必填)',
  notify: '通知学员恢复上课',
  missing: '请输入取消原因',
};

/** Suspends lessons, which stay in the timetable, or lets them take place again. */
export default function SuspendLesson({
  lesson_id = 0,
  lesson_ids = [],
  suspended = false,
  didRefresh,
}: Props) {
  const goBack = useGoBack();
  const [reason, setReason] = useState('');
  const [notify, setNotify] = useState(false);
  const words = suspended ? ON : OFF;

  const submit = useSubmit(async () => {
    Keyboard.dismiss();
    // Returning here skips both the request and `goBack`, so what was typed stays for correction.
    if (!reason) return toast(words.missing);
    if (reason.length > LONGEST) return toast(`原因不能超过${LONGEST}个字符`);

    // The reason has a different key for each direction, for instance `suspended_reason` when
    // `suspended` is true.
    const change = {
      suspended,
      notify,
      [suspended ? 'suspended_reason' : 'cancel_suspended_reason']: reason,
    };
    if (lesson_ids.length) {
      await requestBatchLessonSuspend({ lesson_ids, ...change });
      didRefresh?.();
    } else {
      await requestUpdateSuspend({ lesson_id, ...change });
    }
    goBack();
  });

  return (
    <Page title={words.title} right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        {suspended && <FormNote>{STAYS}</FormNote>}
        <LongText value={reason} onChange={setReason} placeholder={words.placeholder} />
        <Rows>
          <SwitchRow label={words.notify} isOn={notify} onChange={setNotify} />
        </Rows>
      </Scroll>
    </Page>
  );
}

/**
 * Declared below the component that shows it, which works because it is read only when the page
 * renders, after the module has loaded.
 */
const STAYS =
  '停课后，此课节仍在展示在课表中并标记为停课状态，若想彻底不显示，可使用“删除课节”操作';

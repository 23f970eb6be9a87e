/*
 * Moves the day from which a duration purchase counts. The day and an optional note are kept as
 * state and posted together, and the page closes once the reply is in.
 */
import { useState } from 'react';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { DayRow } from '../../common/form/DayRow';
import { LongText } from '../../common/form/LongText';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { requestOrderRightsDurationChangeStartDate } from '../StudentCardApi/purchase';

interface Props {
  rights_id?: number;
  start_date?: string;
}

/** Counts the days of a purchase from another day on. */
export default function StudentCardChangeStartDate({ rights_id = 0, ...given }: Props) {
  // The day that was passed in stays under `given`, since start_date below names the edited one.
  const goBack = useGoBack();
  // Read on the first render alone: a later change of the prop doesn't overwrite what was picked.
  const [start_date, setStart] = useState(given.start_date ?? '');
  const [note, setNote] = useState('');

  const submit = useSubmit(async () => {
    // An empty note is sent as undefined, not as empty text.
    await requestOrderRightsDurationChangeStartDate({
      rights_id,
      start_date,
      note: note || undefined,
    });
    goBack();
  });

  return (
    <Page right={<HeaderButton title="保存" onPress={submit} />}>
      <Scroll>
        <Rows>
          <DayRow
            label="开始时间"
            title="调整开始时间"
            limits={{ years: [10, 1] }}
            value={start_date}
            onChange={setStart}
          />
        </Rows>
        <LongText placeholder="请输入备注" value={note} onChange={setNote} />
      </Scroll>
    </Page>
  );
}

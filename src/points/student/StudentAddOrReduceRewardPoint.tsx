/*
 * Takes an amount and a note for one student and sends them as a single change of points. The same
 * form serves both directions: `action_type` picks the title and the placeholder and goes along in
 * the request. Both fields are checked on submitting, and the page closes once the request went
 * through.
 */
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { LongText } from '../../common/form/LongText';
import { NumberRow } from '../../common/form/NumberRow';
import { Scroll } from '../../common/form/Scroll';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { rewardPointOpt } from '../RewardPointApi';

interface Props {
  student_id: number;
  action_type: 'add' | 'reduce';
  /** What the student has: no more can be taken. */
  total_point?: number;
}

/** Gives a student points by hand, or takes them. */
export default function StudentAddOrReduceRewardPoint({
  student_id,
  action_type,
  total_point,
}: Props) {
  const goBack = useGoBack();
  const sendOnce = useSendOnce({ done: '积分可能已变动', seen: '积分记录' });
  const [point, setPoint] = useState('');
  const [note, setNote] = useState('');
  // The cap is what the student has, so a total of 30 allows at most 30. A total that is left out,
  // as when giving points, or that is 0 falls back to 99,999.
  const most = total_point || 99_999;
  const isGiven = action_type === 'add';

  const submit = useSubmit(async () => {
    // An empty field becomes 0 and unreadable text NaN, so both stop here, as a typed 0 does.
    if (!Number(point)) return toast('积分值无效，请重新输入');
    if (!note) return toast('请输入备注');
    // The direction travels in `refer_type`, not in the sign: taking 30 sends `point: 30` with
    // 'reduce'.
    const sent = { student_id, point: Number(point), note, refer_type: action_type };
    if (await sendOnce(sent, rewardPointOpt)) goBack();
  });

  return (
    <Page
      title={isGiven ? '增加积分' : '减少积分'}
      right={<HeaderButton title="提交" onPress={submit} />}
    >
      <Scroll>
        <Rows>
          <NumberRow
            autoFocus
            label="积分"
            placeholder={isGiven ? '输入增加数量' : `输入减少数量(最大${most})`}
            max={most}
            value={point}
            onChange={setPoint}
          />
        </Rows>
        <LongText placeholder="备注(必填)" value={note} onChange={setNote} />
      </Scroll>
    </Page>
  );
}

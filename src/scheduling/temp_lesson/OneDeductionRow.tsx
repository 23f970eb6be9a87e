import { text } from '../../app/look';
import { useChangeLessonConsume } from '../../attendance/useChangeLessonConsume';
import { CARD_COUNTS, type CardCategory, unitOf } from '../../common/CardCategory';
import { Rows } from '../../common/controls/Rows';
import { WithFigures } from '../../common/controls/WithFigures';
import { FormNote } from '../../common/form/FormNote';
import { PickedRow } from '../../common/form/PickedRow';

interface Props {
  use_type?: CardCategory;
  count: number;
  onChange: (count: number) => void;
}

const WORDS = {
  class_hour: { label: '每节课时数', note: '学生签到时则会扣相应课时' },
  fee: { label: '每节课费用', note: '学生签到时则会扣相应储值金额' },
};

/** What the lesson takes off the card. One for a time has nothing to deduct. */
export function OneDeductionRow({ use_type, count, onChange }: Props) {
  const changeLessonConsume = useChangeLessonConsume();
  if (use_type !== 'class_hour' && use_type !== 'fee') return null;
  const { label, note } = WORDS[use_type];
  async function change() {
    const fresh = await changeLessonConsume(use_type, count, {
      feeTitle: '设置每节课的扣费金额（单位：元）',
      max: CARD_COUNTS.class_hour.max,
    });
    if (fresh !== undefined) onChange(fresh);
  }
  return (
    <>
      <Rows>
        <PickedRow label={label} onPress={change}>
          <WithFigures style={text.small}>{`${count}${unitOf(use_type)}`}</WithFigures>
        </PickedRow>
      </Rows>
      <FormNote>{note}</FormNote>
    </>
  );
}

/*
 * A form that adds lessons, days or money to a card without payment. The category picks the words
 * and the limits of the number row, and whether an end date can be set. On 确定 the fields are
 * checked from top to bottom, the first gap stops it, and the gift goes out through sendOnce; the
 * page closes only when that reports success.
 */
import { useState } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { CARD_COUNTS, type CardCategory } from '../../common/CardCategory';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { LongText } from '../../common/form/LongText';
import { NumberRow } from '../../common/form/NumberRow';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { isComplete, lastDayOf, NO_END, ValidityRows } from '../../common/form/ValidityRows';
import { requestStudentCardFee } from '../StudentCardApi/moving';

interface Props {
  /**
   * Decides what free_count means: lessons, days or money. Left out, it counts as class_hour.
   */
  category?: CardCategory;
  student_card_id?: number;
  student_id?: number;
}

/**
 * Must have an entry for each category, as the form looks its words up without a fallback. An
 * empty validity hides the rows for the end date.
 */
const WORDS = {
  class_hour: {
    label: '赠送课时数',
    placeholder: '输入课时',
    missing: '请输入课时数',
    validity: '课时存在有效期',
  },
  /** Days are used up one after the other: they need no end. */
  duration: { label: '赠送天数', placeholder: '输入天数', missing: '请输入天数', validity: '' },
  fee: {
    label: '储值金额',
    placeholder: '输入金额',
    missing: '请输入储值金额',
    validity: '储值存在有效期',
  },
};

/** Gives something on a card for free. */
export default function StudentCardFree(props: Props) {
  const { category = 'class_hour', student_card_id = 0, student_id = 0 } = props;
  const goBack = useGoBack();
  const sendOnce = useSendOnce({ done: '可能已赠送', seen: '课卡详情' });
  // Kept as typed and turned into a number only when it is sent, so an empty field can be told
  // from a 0.
  const [count, setCount] = useState('');
  // Stays at NO_END where its rows are hidden, so such a gift is sent as one without an end.
  const [validity, setValidity] = useState(NO_END);
  const [notify, setNotify] = useState(false);
  const [note, setNote] = useState('');
  const words = WORDS[category];

  const submit = useSubmit(async () => {
    if (!count) return toast(words.missing);
    // Stops without a toast of its own, unlike the checks around it.
    if (!isComplete(validity)) return;
    if (!note) return toast('请输入赠送原因');

    const gift = {
      student_id,
      student_card_id,
      free_count: Number(count),
      swOn: validity.isOn ? (1 as const) : (0 as const),
      expire_date: lastDayOf(validity),
      notify,
      note,
    };
    // Anything but success leaves the form open with what was typed.
    if (await sendOnce(gift, requestStudentCardFee)) goBack();
  });

  return (
    <Page right={<HeaderButton title="确定" onPress={submit} />}>
      <Scroll>
        <Rows>
          <NumberRow
            label={words.label}
            placeholder={words.placeholder}
            {...CARD_COUNTS[category]}
            value={count}
            onChange={setCount}
          />
          {!!words.validity && (
            <ValidityRows label={words.validity} value={validity} onChange={setValidity} />
          )}
        </Rows>
        <Rows>
          <SwitchRow label="通知学生/家长" isOn={notify} onChange={setNotify} />
        </Rows>
        <LongText placeholder="输入原因(必填)" value={note} onChange={setNote} />
      </Scroll>
    </Page>
  );
}

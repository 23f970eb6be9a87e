/*
 * Adds to a purchase or takes from it, by a count typed without a sign and a choice of direction.
 * The category decides the labels, the limits of the field and the name under which the count is
 * sent. Both the count and a reason are required before sendOnce passes the change on, and the
 * page closes if it reports the change as sent.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { localizedNames } from '../../app/LocalizationUtils';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { CARD_COUNTS, type CardCategory } from '../../common/CardCategory';
import { Choices } from '../../common/controls/Choices';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { FormLabel } from '../../common/form/FormLabel';
import { LongText } from '../../common/form/LongText';
import { NumberRow } from '../../common/form/NumberRow';
import { Scroll } from '../../common/form/Scroll';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { requestOrderRightsChangeFreeCount } from '../StudentCardApi/purchase';

interface Props {
  rights_id?: number;
  category?: CardCategory;
  title?: string;
}

/**
 * `key` is the request field that requestOrderRightsChangeFreeCount expects for the category, so
 * it can't be reworded like the labels beside it.
 */
const WORDS = {
  class_hour: { label: '变动课时数', what: '课时数', key: 'lesson_count' },
  duration: { label: '变动天数', what: '天数', key: 'days' },
  fee: { label: '变动金额', what: '金额', key: 'yuan' },
} as const;
/**
 * The ids are the factors the count is multiplied by, not mere keys.
 */
const WAYS = [
  { id: 1, name: '增加' },
  { id: -1, name: '减少' },
];

/** Makes a purchase more, or less, at the same price. */
export default function StudentCardChangeFreeCount({
  rights_id = 0,
  category = 'class_hour',
  title,
}: Props) {
  const goBack = useGoBack();
  const sendOnce = useSendOnce({ done: '可能已修改', seen: '课卡详情' });
  const [sign, setSign] = useState(1);
  const [count, setCount] = useState('');
  const [note, setNote] = useState('');
  const { label, what, key } = WORDS[category];

  const submit = useSubmit(async () => {
    if (!count) return toast(`请输入${what}`);
    // Unlike the notes on the forms for the start and end dates, this one is required.
    if (!note) return toast('请输入原因');

    // The sign comes in here: for fee, "4" with 减少 gives yuan: -4, and a purchase of 10 is left
    // with 6.
    const change = { rights_id, [key]: sign * Number(count), note };
    // A count is a difference, so sending it twice would change the purchase twice. If a reply was
    // lost and the change is then edited, the user is first told to look at the card.
    const isSent = await sendOnce(change, (sent) =>
      requestOrderRightsChangeFreeCount(category, sent),
    );
    if (isSent) goBack();
  });

  return (
    <Page title={title} right={<HeaderButton title="确定" onPress={submit} />}>
      <Scroll>
        <Rows>
          <Row>
            <FormLabel label="操作" />
            <View style={styles.ways}>
              <Choices options={localizedNames(WAYS)} chosen={sign} onPress={setSign} />
            </View>
          </Row>
          <NumberRow
            label={label}
            placeholder={`输入${what}`}
            {...CARD_COUNTS[category]}
            value={count}
            onChange={setCount}
          />
        </Rows>
        <LongText placeholder="输入原因(必填)" value={note} onChange={setNote} />
      </Scroll>
    </Page>
  );
}

const styles = StyleSheet.create({ ways: { flex: 1 } });

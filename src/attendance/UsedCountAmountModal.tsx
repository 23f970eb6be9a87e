/*
 * A bottom sheet breaks one deduction down. First come the facts of each card it touched, parted
 * by hairlines, then the sentences that recognitionText makes of each income recognition. All data
 * arrives through props, and nothing is fetched or sent here. Where the caller allows a change, a
 * row below the scrolling part closes the sheet with 'change_consume', and carrying out the change
 * is left to whoever opened it.
 */
import SquarePen from 'lucide-react-native/icons/square-pen';
import { ScrollView, StyleSheet, View } from 'react-native';
import { layout, space, text } from '../app/look';
import { Text } from '../app/Text';
import type { Closable } from '../app/useModal';
import { Facts } from '../common/controls/Facts';
import { ListRow } from '../common/controls/ListRow';
import { Rows } from '../common/controls/Rows';
import { QXPriceFenDecimal } from '../common/DecimalUtils/QXPriceFenDecimal';
import { CommonBottomSheet } from '../common/sheet/CommonBottomSheet';
import { recognitionText } from './recognitionText';
import type { CardIncome, IncomeRecognitionDetail } from './SignApi';

interface Props extends Closable<'change_consume'> {
  /**
   * Either list in it may be missing and then counts as empty. The heading between them needs both
   * to have entries.
   */
  detail: IncomeRecognitionDetail;
  /**
   * Changes only the wording of the row; the answer is 'change_consume' either way.
   */
  is_makeup_student?: boolean;
  /** Offers to change what is taken off, and answers with that wish. */
  can_change_sign_use_count_when_not_sign?: boolean;
}

/** Tells what the school has earned with a deduction, card by card, and how that comes about. */
export const UsedCountAmountModal = ({
  detail: { list = [], income_recognitions = [] },
  is_makeup_student,
  can_change_sign_use_count_when_not_sign,
  close,
}: Props) => (
  <CommonBottomSheet title="课消详情">
    <ScrollView style={styles.list}>
      {list.map((income, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: nothing moves
        <View key={place}>
          {place > 0 && <View style={[layout.hairline, styles.between]} />}
          <CardFacts {...income} />
        </View>
      ))}
      {list.length > 0 && income_recognitions.length > 0 && (
        <Text style={styles.heading}>确认金额计算方式</Text>
      )}
      {income_recognitions.map((part, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: nothing moves
        <Text key={place} style={styles.part}>
          {recognitionText(part)}
        </Text>
      ))}
    </ScrollView>
    {can_change_sign_use_count_when_not_sign && (
      <Rows bare>
        <ListRow
          icon={SquarePen}
          title={is_makeup_student ? '修改补课扣课数' : '修改扣课数'}
          onPress={() => close('change_consume')}
        />
      </Rows>
    )}
  </CommonBottomSheet>
);

/**
 * A missing student_card becomes an empty object, so the name and the remainder are undefined
 * instead of throwing.
 */
function CardFacts({ amount, student_card = {} }: CardIncome) {
  const { card_type, card_remain } = student_card;
  const income = new QXPriceFenDecimal(amount);
  // A card of category 'duration' gets no amount even if the income has one, while a card without
  // a type is treated like a counted one. When this is false, the fact's value is false too, not a
  // text such as "0元".
  const isCounted = income.isNotNull && card_type?.category !== 'duration';
  return (
    <Facts
      facts={{
        课卡: card_type?.name,
        剩余: card_remain,
        确认金额: isCounted && `${income.toYuanString()}元`,
      }}
    />
  );
}

/**
 * A ScrollView grows by default; flexGrow 0 keeps the list as tall as its content, so the row for
 * changing follows directly below.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 0, paddingHorizontal: space.inside },
  between: { marginVertical: 12 },
  heading: { ...text.name, paddingTop: 20, paddingBottom: 4 },
  part: { ...text.small, paddingVertical: 4 },
});

/*
 * Links an order that has no student yet to the given one and, if they hold cards of the type that
 * was bought, to one of those cards. The cards are loaded for the student and the card type, and
 * the user picks which one the purchase renews. The button stays disabled until the cards are
 * loaded and, where there are some, one is chosen. Then the link is sent and the page goes back.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, space, text } from '../../app/look';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { StudentCardCell } from '../../cards/SelectStudentCardListCell/StudentCardCell';
import { Avatar } from '../../common/controls/Avatar';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { CheckDisc } from '../../common/controls/CheckDisc';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import type { StudentOrderItem } from '../../orders/StudentOrder';
import {
  requestStudentCardsRelatedCards,
  requestStudentOrderBindStudent,
} from '../../orders/StudentOrderApi/paidFirst';
import type { NamedStudent } from '../../students/Student';

interface Props {
  student: NamedStudent;
  /** What was bought, with what it is called there. */
  card_item?: { item?: Partial<StudentOrderItem> };
  student_order_id: number;
}

/** Gives an order that was paid first its student, and what was bought to one of their cards. */
export default function StudentRelationStudentOrder({
  student,
  card_item,
  student_order_id,
}: Props) {
  const goBack = useGoBack();
  // The id of the card to renew. Tapping the chosen card again sets it back to undefined, which
  // disables the button once more.
  const [chosen, setChosen] = useState<number>();
  // With the empty object as fallback, each field reads as undefined and purchaseText returns an
  // empty text, so the page still draws without a card_item.
  const { item = {} } = card_item ?? {};
  const load = useLoad(
    async (loading) => {
      const { card_type_id } = item;
      // Without a card type there is nothing to look for. The empty list counts as loaded, so the
      // order can still be linked to the student alone.
      if (!card_type_id) return [];
      const params = { student_id: student.id, card_type_id };
      const { card_dicts = [] } = await requestStudentCardsRelatedCards(params, loading);
      return card_dicts;
    },
    { again: false },
  );
  // Read here as well because the button stands outside Loaded. Undefined means not loaded yet,
  // which is different from an empty list.
  const { data: cards } = load;

  // student_card_id is sent only if a card was chosen. That is the case whenever cards were
  // offered, since the button requires it.
  const submit = useSubmit(async () => {
    await requestStudentOrderBindStudent({
      student_id: student.id,
      student_order_id,
      ...(chosen && { student_card_id: chosen }),
    });
    goBack();
  });

  // For the button: two cards and none chosen keep it disabled, one of them chosen enables it, and
  // no cards at all enable it right away.
  return (
    <Page>
      <Loaded {...load}>
        {(cards) => (
          <Scroll>
            <Text style={styles.heading}>将学员与报名关联</Text>
            <Card name={item.title}>
              <Text style={text.body}>{purchaseText(item)}</Text>
            </Card>
            <Rows>
              <ListRow
                title="学员"
                value={student.name}
                right={<Avatar size={30} uri={student.avatar_uri} />}
              />
            </Rows>
            {cards.length > 0 && (
              <Text style={styles.hint}>学员已购买此类课卡，请选择给哪个续费</Text>
            )}
            {cards.map((card) => (
              <CustomButton
                key={card.id}
                style={styles.card}
                role="option"
                aria-selected={card.id === chosen}
                onPress={() => setChosen(card.id === chosen ? undefined : card.id)}
              >
                <CheckDisc on={card.id === chosen} />
                <View style={styles.face}>
                  <StudentCardCell item={card} />
                </View>
              </CustomButton>
            ))}
          </Scroll>
        )}
      </Loaded>
      <BottomBar>
        <Button kind="secondary" title="取消" onPress={goBack} />
        <Button
          title="确认关联学员"
          disabled={!cards || (cards.length > 0 && !chosen)}
          onPress={submit}
        />
      </BottomBar>
    </Page>
  );
}

/** What was bought, and for how long. */
function purchaseText({
  type,
  lesson_count = 0,
  days = 0,
  yuan = 0,
  goods_info,
}: Partial<StudentOrderItem>) {
  // The type selects which quantity is named: lessons for class_hour, days for duration, yuan for
  // fee. The check before it keeps undefined from being used as a key.
  if (!type) return '';
  const bought = {
    class_hour: `购买时长：${lesson_count}课时`,
    duration: `购买天数：${days}天`,
    fee: `购买储值额：${yuan}元储值`,
  }[type];
  // The validity is added only if it is set and not 0. A class_hour item with 10 lessons and
  // expire_days 180 reads 购买时长：10课时 有效期180天.
  const { expire_days } = goods_info ?? {};
  return bought + (bought && expire_days ? ` 有效期${expire_days}天` : '');
}

const styles = StyleSheet.create({
  heading: { ...text.title, paddingHorizontal: space.text, paddingBottom: 16 },
  hint: { ...text.small, paddingHorizontal: space.text, paddingVertical: 8, color: color.ink2 },
  card: { paddingLeft: space.inside, flexDirection: 'row', alignItems: 'center' },
  face: { flex: 1 },
});

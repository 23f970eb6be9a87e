/*
 * Shows the sources of the value that paid for an order: the student it came from, the card type,
 * and one group of lines for each source with its count, amount and charge. A single load supplies
 * all of it, and the subtotal comes from the answer's total_amount instead of being summed up
 * here. The card type applies to the whole list, so one unit is used for every count.
 */
import { useNavigation } from '@react-navigation/native';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { layout, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { CategoryTag } from '../../cards/CategoryTag';
import { unitOf } from '../../common/CardCategory';
import { Avatar } from '../../common/controls/Avatar';
import { Card } from '../../common/controls/Card';
import { InfoLine } from '../../common/controls/InfoLine';
import { ListRow } from '../../common/controls/ListRow';
import { NameLine } from '../../common/controls/NameLine';
import { Rows } from '../../common/controls/Rows';
import { moneyOf } from '../../common/DecimalUtils/yuanOf';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { studentOrderMoveOutFromDetail } from '../../orders/StudentOrderApi/records';
import { Subtotal } from '../../orders/Subtotal';

interface Props {
  student_order_id: number;
}

/** Where the value came from that an order was paid with. */
export default function StudentOrderMoveOutDetail({ student_order_id }: Props) {
  const navigation = useNavigation();
  // Both list and total_amount may be absent: the card then shows no sources and a subtotal of
  // zero.
  const load = useLoad((loading) => studentOrderMoveOutFromDetail({ student_order_id }, loading));
  // The student's row is left out if the student is missing or deleted, and one without an id
  // gives a toast instead of a jump. A hairline goes before each source but the first, so three
  // sources have two between them. A missing count reads as 0, and 课时 stands in when unitOf yields
  // no unit for the type. Subtotal gets the same figure as origin and as amount, so the two never
  // differ.
  return (
    <Page>
      <Loaded {...load}>
        {({ student, card_type, list = [], total_amount: amount = 0 }) => (
          <Scroll>
            {student && !student.deleted && (
              <Rows>
                <ListRow
                  title="转出学员"
                  value={student.name}
                  right={<Avatar size={30} uri={student.avatar_uri} />}
                  onPress={() =>
                    student.id
                      ? jumpPage(navigation, 'student_detail', { student_id: student.id })
                      : toast('学员不存在')
                  }
                />
              </Rows>
            )}
            <Card>
              <View style={styles.name}>
                <NameLine name={card_type?.name} look={text.name}>
                  <CategoryTag category={card_type?.type} />
                </NameLine>
              </View>
              {list.map(({ source_desc, move_out_count = 0, ...sums }, place) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: two purchases may read alike
                <Fragment key={place}>
                  {place > 0 && <View style={styles.hairline} />}
                  <InfoLine title="来源：" value={source_desc} />
                  <InfoLine
                    title="转出数量："
                    value={`${move_out_count}${unitOf(card_type?.type) || '课时'}`}
                  />
                  <InfoLine title="转出金额：" value={yuanText(sums.move_out_amount)} />
                  <InfoLine title="手续费：" value={yuanText(sums.service_charge)} />
                </Fragment>
              ))}
              <Subtotal exact prices={{ origin: amount, amount }} />
            </Card>
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * An unknown sum shows a bare ¥, while zero is a known sum and goes through moneyOf. A plain
 * truthiness test would mix up the two.
 */
const yuanText = (fen?: number) => (fen === undefined ? '¥' : moneyOf(fen));

/**
 * The hairline's own margin stands after the shared layout, so that it wins over one set there.
 */
const styles = StyleSheet.create({
  name: { marginBottom: 8 },
  hairline: { ...layout.hairline, marginVertical: 10 },
});

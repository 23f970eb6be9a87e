/*
 * Draws today's enrolment figures from the summary that the Students tab has loaded, above two
 * buttons that start an enrolment. It keeps no state and requests nothing: counts missing from the
 * summary become 0 by default. The whole upper part is a single button to the enrolment records,
 * while the two lower buttons lie outside it and open pages of their own. Texts with a number in
 * them are written out per language here, since the number sits in the middle of the sentence.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LANGUAGE_IS_EN, LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { pushPage } from '../../app/NativeUtils/windows';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { Figure } from '../../common/controls/Figure';
import { SideBySide } from '../../common/controls/SideBySide';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import type { StudentsHome } from '../StudentApi/home';

/** What came in with today's enrolments, and the two ways to enrol. */
export function EnrolmentCard({
  student_orders,
  today_paid_order_count: paid = 0,
  today_unpaid_order_count: unpaid = 0,
}: StudentsHome) {
  // The total arrives in hundredths of a yuan: 1285850 is shown as 12858.50. The currency sign is
  // put in front further down.
  const amount = yuanOf(student_orders?.today_order_total_amount);
  // The part in brackets appears only when something is unpaid. With 6 paid and 2 unpaid the
  // Chinese line reads 共6条报名（2条待支付）; with 0 unpaid it ends after 报名.
  return (
    <Card>
      <CustomButton hideShadowView onPress={() => pushPage('student_orders')}>
        <View style={styles.top}>
          <Text style={[text.name, styles.title]}>{LocalizedString('报名情况')}</Text>
          <Text style={text.small}>{LocalizedString('查看报名记录')}</Text>
          <Arrow />
        </View>
        <View style={styles.figures}>
          <View style={styles.amount}>
            <Figure
              caption={LANGUAGE_IS_EN ? 'Collected today' : '今日报名收款'}
              value={`¥${amount}`}
              unit={LANGUAGE_IS_EN ? '' : '元'}
            />
          </View>
          <Text style={styles.counts}>
            {LANGUAGE_IS_EN ? `${paid} enrollments` : `共${paid}条报名`}
            {unpaid > 0 && (
              <>
                {LANGUAGE_IS_EN ? ' (' : '（'}
                <Text style={styles.unpaid}>
                  {LANGUAGE_IS_EN ? `pending payments ${unpaid}` : `${unpaid}条待支付`}
                </Text>
                {LANGUAGE_IS_EN ? ')' : '）'}
              </>
            )}
          </Text>
        </View>
      </CustomButton>
      <SideBySide>
        <Button
          kind="secondary"
          title="收款单收款"
          note="批量报名，自动统计"
          onPress={() => pushPage('receipt_order_list')}
        />
        <Button
          title="办理报名"
          note="单个学员快捷收款"
          onPress={() => pushPage('enroll_student')}
        />
      </SideBySide>
    </Card>
  );
}

/**
 * The amount grows to push the counts to the right edge, and the counts wrap below it when the row
 * is too narrow. The nested unpaid text repeats the line height of 24 so that it matches the text
 * around it.
 */
const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'center', gap: 4, marginBottom: 12 },
  title: { flex: 1 },
  figures: {
    marginBottom: 16,
    columnGap: 8,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-end',
  },
  amount: { flexGrow: 1 },
  counts: { ...text.small, lineHeight: 24 },
  unpaid: { ...text.state, lineHeight: 24, color: color.amber },
});

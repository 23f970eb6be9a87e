/*
 * Shows the use of a purchase in up to two boxes, one for lessons and one for what expired, and
 * nothing if there was neither. The lesson box gives the total and folds out the share of each
 * class; the box for what expired folds out its description.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { unitOf } from '../../common/CardCategory';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Card } from '../../common/controls/Card';
import { FormNote } from '../../common/form/FormNote';
import { drawEach } from '../../common/list/drawEach';
import type { OrderRightsUsageInfo } from '../StudentCardApi/purchase';

/** What the purchase was used for, and what of it expired. */
export function PurchaseUse({
  order_rights,
  used_detail = {},
}: Pick<OrderRightsUsageInfo, 'order_rights' | 'used_detail'>) {
  const { category, start_used_date } = order_rights;
  // Either part can be missing, and so can `used_detail` itself, which then counts as empty.
  const { lesson_consume, expired } = used_detail;
  const isForTime = category === 'duration';
  // For a purchase of time the sign-ins are counted, hence 次: 3 of them read 3次, while 3 used
  // hours read 3课时. What expired is measured in the unit of the category instead, from `unitOf`.
  const unit = isForTime ? '次' : category === 'fee' ? '元储值' : '课时';
  // An empty object is truthy, so its keys are counted too; otherwise `{}` would draw a box with
  // an undefined total.
  const isUsed = !!lesson_consume && Object.keys(lesson_consume).length > 0;
  const isExpired = !!expired && Object.keys(expired).length > 0;
  if (!isUsed && !isExpired) return null;
  return (
    <>
      <FormNote>使用情况</FormNote>
      {isUsed && (
        <Box
          title={isForTime ? '签到' : '课消'}
          value={`${lesson_consume.total_used_count}${unit}`}
        >
          {!isForTime && !!start_used_date && (
            <Text style={text.small}>从{formatTime(start_used_date, 'YYYY-MM-DD')}开始使用</Text>
          )}
          {drawEach(lesson_consume.used_classes ?? [], ({ class: { name }, used_count }) => (
            <Text style={text.body}>
              {name}：{used_count || ''}
              {unit}
            </Text>
          ))}
        </Box>
      )}
      {isExpired && (
        <Box title="过期" value={`${expired.total_used_count}${unitOf(category)}`}>
          <Text style={text.body}>{expired.expired_desc}</Text>
        </Box>
      )}
    </>
  );
}

/** A sum that folds away how it came about. */
function Box({ title, value, children }: { title: string; value: string; children: ReactNode }) {
  // Each box keeps its own state and starts open, so folding one leaves the other as it is.
  const [isOpen, setOpen] = useState(true);
  const Mark = isOpen ? ChevronUp : ChevronDown;
  return (
    <Card>
      <CustomButton style={styles.top} hitSlop={12} onPress={() => setOpen(!isOpen)}>
        <Text style={[text.name, styles.grows]}>{title}</Text>
        <Text style={text.name}>{value}</Text>
        <Mark {...icon.arrow} />
      </CustomButton>
      {isOpen && <View style={styles.lines}>{children}</View>}
    </Card>
  );
}

/**
 * `grows` lets the title take the free width, which keeps the sum and the arrow at the right edge.
 */
const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  grows: { flex: 1 },
  lines: { gap: 6, marginTop: 10 },
});

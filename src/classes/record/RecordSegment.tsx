/*
 * Draws one block of a class record: the event that opens it, with reason, time and operator, and
 * beneath it the lessons signed since. It holds no state and decides nothing about rights. Taps
 * are passed up, and the page turns them into a class page, a sign page or a correction.
 */
import Replace from 'lucide-react-native/icons/arrow-left-right';
import LogIn from 'lucide-react-native/icons/log-in';
import LogOut from 'lucide-react-native/icons/log-out';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { StudentAppointmentLeaveRecordCell } from '../../cards/records/StudentAppointmentLeaveRecordCell';
import { formatStart } from '../../common/CommonUtils/dateTexts';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { drawEach } from '../../common/list/drawEach';
import type { StreamSegment } from '../ClassRecordApi';

/**
 * canFix is worked out by the page, as it depends on the whole record and not just on this
 * segment. openSign gets the lesson's id alone, and the page adds the student.
 */
interface Props {
  segment: StreamSegment;
  canFix: boolean;
  onFix: () => void;
  onPress: () => void;
  openSign: (lesson_id: number) => void;
}

/**
 * move-out is listed with undefined so that looking it up by type still passes the type check.
 * Such a segment shows its title without an icon.
 */
const ICONS = { quit: LogOut, add: LogIn, 'move-in': Replace, 'move-out': undefined };

/** How a student came into a class or left it, and the lessons since. */
export function RecordSegment({ segment, canFix, onFix, onPress, openSign }: Props) {
  // Both parts may be missing. Without signs the block consists of its first row, and without an
  // action that row keeps its place but has no title, reason, time or operator.
  const { action, signs = [] } = segment;
  const { type, title, note, action_time, op_user } = action ?? {};
  // Undefined without an action as well as for move-out, so one check below covers both. The
  // capital letter is required: JSX would take a lowercase name for a built-in element.
  const Icon = type && ICONS[type];
  // 修改 stands beside the pressable texts and not inside them, so tapping it doesn't open the class
  // too. An action_time of 0 counts as missing and isn't shown as a date in 1970.
  return (
    <Rows>
      <Row height={72}>
        <CustomButton style={styles.texts} onPress={onPress}>
          <View style={styles.line}>
            {Icon && (
              <View style={styles.icon}>
                <Icon {...icon.small} />
              </View>
            )}
            <Text style={styles.title}>{title}</Text>
          </View>
          {!!note && <Text style={text.small}>原因：{note}</Text>}
          <View style={styles.facts}>
            {!!action_time && (
              <Text style={text.small}>
                时间：{formatStart(action_time, 'YYYY年MM月DD日 HH:mm')}
              </Text>
            )}
            {!!op_user?.name && <Text style={text.small}>操作人：{op_user.name}</Text>}
          </View>
        </CustomButton>
        {canFix && (
          <CustomButton hitSlop={12} onPress={onFix}>
            <Text style={styles.fix}>{LocalizedString('修改')}</Text>
          </CustomButton>
        )}
      </Row>
      {drawEach(signs, (sign) => (
        <Row height={64} onPress={() => openSign(sign.lesson.id)}>
          <View style={styles.sign}>
            <StudentAppointmentLeaveRecordCell item={sign} />
          </View>
        </Row>
      ))}
    </Rows>
  );
}

/**
 * texts takes the free width and so pushes 修改 to the far end of the row. title may shrink, which
 * lets a long one wrap beside its icon instead of running out of the row.
 */
const styles = StyleSheet.create({
  texts: { flex: 1, paddingVertical: 14, gap: 4 },
  line: { gap: 8, flexDirection: 'row' },
  icon: { height: text.name.lineHeight, justifyContent: 'center' }, // beside the first line
  title: { ...text.name, flexShrink: 1 },
  facts: { columnGap: 8, flexDirection: 'row', flexWrap: 'wrap' },
  fix: { ...text.body, color: color.blue },
  sign: { flex: 1, paddingVertical: 10 },
});

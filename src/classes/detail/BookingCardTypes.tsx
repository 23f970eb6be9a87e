/*
 * Shows the card types whose holders can book a class and leads to the page where they are chosen.
 * The list comes straight from detail and is not changed here. Both ways in use choose: a small
 * edit link once there are types, and a large button while there are none; a read-only class shows
 * neither.
 */
import { useNavigation } from '@react-navigation/native';
import Pencil from 'lucide-react-native/icons/pencil';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { CategoryTag } from '../../cards/CategoryTag';
import type { CardCategory } from '../../common/CardCategory';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import type { ClassDetail } from '../ClassPageApi';

/** Whose holders can book the lessons of a class. */
export function BookingCardTypes({ detail }: { detail: ClassDetail }) {
  const navigation = useNavigation();
  // A missing list counts as empty. Deleted types stay in it: they are shown with a mark and
  // passed on to the choosing page.
  const { id: class_id, usable_card_types: types = [], read_only } = detail;
  // Only the names of the supported kinds are passed: { class_hour: { count: 1 }, duration: {} }
  // becomes ['class_hour', 'duration']. With no types the length is 0, and spreading 0 adds no
  // usable_card_types at all.
  const choose = () =>
    jumpPage(navigation, 'sel_appointment_class_card_type', {
      class_id,
      support_card_categories: Object.keys(detail.support_card_categories ?? {}) as CardCategory[],
      ...(types.length && { usable_card_types: types }),
    });

  return (
    <Card>
      <View style={styles.line}>
        <Text style={[text.name, styles.title]}>可用于约课的课卡</Text>
        {!!types.length && !read_only && (
          <CustomButton style={styles.edit} hitSlop={12} onPress={choose}>
            <Pencil {...icon.note} color={color.ink2} />
            <Text style={styles.editText}>{LocalizedString('编辑')}</Text>
          </CustomButton>
        )}
      </View>
      <Text style={text.small}>只有购买此类课卡的学员可约本班课</Text>
      {types.map(({ id, name, category, deleted }) => (
        <View key={id} style={styles.type}>
          <Text style={[text.body, styles.name]}>
            {name}
            {deleted && <Text style={styles.deleted}> (已删除) </Text>}
          </Text>
          <CategoryTag category={category} />
        </View>
      ))}
      {!types.length && !read_only && (
        <View style={styles.button}>
          <Button title="选择课卡类型" onPress={choose} />
        </View>
      )}
    </Card>
  );
}

/**
 * The name may shrink but does not grow, so the tag follows a short name closely, and a long one
 * wraps before it pushes the tag out.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  edit: { gap: 4, flexDirection: 'row', alignItems: 'center' },
  editText: { ...text.body, color: color.ink2 },
  type: { marginTop: 16, gap: 8, flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1 },
  deleted: { color: color.mute },
  button: { marginTop: 16 },
});

import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';

const TITLES = { trial_lessons: '之前试听安排', student_orders: '之前报课记录' };

interface Props {
  leads_id: number;
  type: keyof typeof TITLES;
  /** Without any, there is nothing to see. */
  count?: number;
  /** On a card of its own. */
  large?: boolean;
}

/** Leads to what came of earlier talks with the same lead. */
export function EarlierLink({ leads_id, type, count = 0, large }: Props) {
  const navigation = useNavigation();
  if (!count) return null;
  const open = () =>
    jumpPage(navigation, 'crm_history_data_list', { leads_id, history_data_type: type });
  return (
    <CustomButton style={styles.link} hitSlop={12} hideShadowView onPress={open}>
      <Text style={large ? text.body : text.small} numberOfLines={1}>
        {TITLES[type]}({count})
      </Text>
      <Arrow />
    </CustomButton>
  );
}

const styles = StyleSheet.create({
  link: { gap: 4, flexDirection: 'row', alignItems: 'center' },
});

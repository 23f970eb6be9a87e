/*
 * Shows an icon and a message of two lines in a card, for a day without lessons.
 */
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import { View } from 'react-native';
import { layout } from '../app/look';
import { Picture } from '../app/Picture';

export const Empty = () => (
  <View style={layout.card}>
    <Picture icon={CalendarDays} text={'今天没有安排课节\n请到班级界面安排课节'} />
  </View>
);

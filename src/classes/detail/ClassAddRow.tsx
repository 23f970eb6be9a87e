import type { LucideIcon } from 'lucide-react-native';
import { StyleSheet, View } from 'react-native';
import { toast } from '../../app/NativeUtils/feedback';
import { AddRow } from '../../common/controls/AddRow';
import type { ClassDetail } from '../ClassPageApi';

interface Props {
  of: ClassDetail;
  icon: LucideIcon;
  title: string;
  /** "学员" or "课节" */
  what: string;
  onPress: () => void;
}

/** Adds something to a class. One that is over says why it gets nothing more. */
export function ClassAddRow({ of, what, onPress, ...row }: Props) {
  const { deleted, closed, read_only } = of;
  if (read_only) return null;
  const state = deleted ? '已删除' : closed ? '已完结' : '';
  return (
    <View style={!!state && styles.past}>
      <AddRow
        {...row}
        onPress={() => (state ? toast(`班级${state}，无法增加${what}`) : onPress())}
      />
    </View>
  );
}

const styles = StyleSheet.create({ past: { opacity: 0.5 } });

/*
 * Gathers choices, filter chips, badges and tags in one card to show their tones and states. The
 * choices, the filters and the picked class each have a piece of local state, and pressing a chip
 * updates it so that the new look appears at once. The chips for search and works keep nothing and
 * only raise a toast.
 */
import Image from 'lucide-react-native/icons/image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { toast } from '../app/NativeUtils/feedback';
import { ActionChip } from '../common/controls/ActionChip';
import { Badge } from '../common/controls/Badge';
import { Card } from '../common/controls/Card';
import { Choices } from '../common/controls/Choices';
import { FilterChip } from '../common/controls/FilterChip';
import { PickedChip } from '../common/controls/PickedChip';
import { Tag } from '../common/controls/Tag';
import { CountChip } from '../lessons/detail/CountChip';

/**
 * The chosen kind is kept as an id, so the starting value 1 selects 报课.
 */
const KINDS = [
  { id: 1, name: '报课' },
  { id: 2, name: '转课' },
  { id: 3, name: '电子钱包' },
];

export function Chips() {
  const [kind, setKind] = useState(1);
  // One flag drives two filter chips in opposite senses, so exactly one of them is on. Pressing
  // either flips both: at the start 迟到 is on and 异常 is off.
  const [late, setLate] = useState(true);
  // Pressing the chip fills in a fixed class name, and clearing it puts back this starting value.
  const [of, setOf] = useState('');
  return (
    <Card>
      <Choices checked options={KINDS} chosen={kind} onPress={setKind} />
      <View style={styles.row}>
        <FilterChip name="迟到" on={late} onCard onPress={() => setLate(!late)} />
        <FilterChip name="异常" count={2} isBad on={!late} onCard onPress={() => setLate(!late)} />
        <PickedChip
          title="班级"
          value={of}
          onPress={() => setOf('钢琴启蒙班')}
          onClear={() => setOf('')}
        />
        <ActionChip title="搜索" onPress={() => toast('搜索')} />
        <CountChip icon={Image} title="作品(3)" onPress={() => toast('作品')} />
        <Badge count={12} />
        <Tag tone="orange" title="请假" />
        <Tag tone="red" title="旷课" />
        <Tag tone="purple" title="自由扣课" />
      </View>
    </Card>
  );
}

/**
 * Wrapping lets the chips run on to further lines on a narrow screen, with the same gap between
 * lines as between chips.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, marginTop: 14 },
});

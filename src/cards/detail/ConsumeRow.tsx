import type { LucideIcon } from 'lucide-react-native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Arrow } from '../../common/controls/Arrow';
import { Row } from '../../common/controls/Row';
import { Tag } from '../../common/controls/Tag';

interface Props {
  icon: LucideIcon;
  name?: string;
  /** What became of a class: "（已退班）". It stays when a long name is cut. */
  state?: string;
  /** What is over is grey. */
  isOver?: boolean;
  tag?: string;
  note?: string;
  /** As it is shown: "-8.5". */
  count?: string;
  unit?: string;
  /** A button before the count, which is "0" then. */
  button?: ReactNode;
  onPress: () => void;
}

/** What a card was used for, and how much of it. */
export const ConsumeRow = ({ icon: Icon, isOver, onPress, ...row }: Props) => {
  const ink = isOver && styles.over;
  return (
    <View>
      <Row
        left={<Icon {...icon.row} color={isOver ? color.mute : color.ink} />}
        height={row.note ? 72 : 56}
        onPress={onPress}
      >
        <View style={styles.texts}>
          <View style={styles.line}>
            <Text style={[text.row, styles.name, ink]} numberOfLines={2}>
              {row.name}
            </Text>
            {!!row.state && <Text style={[text.row, styles.over]}>{row.state}</Text>}
            {!!row.tag && <Tag title={row.tag} tone="grey" />}
          </View>
          {!!row.note && (
            <Text style={[text.small, ink]} numberOfLines={1}>
              {row.note}
            </Text>
          )}
        </View>
        {row.button && <View style={styles.room} />}
        {row.count !== undefined && (
          <Text style={text.small}>
            <Text style={text.amount}>{row.count}</Text> {row.unit}
          </Text>
        )}
        <Arrow />
      </Row>
      {row.button && <View style={styles.button}>{row.button}</View>}
    </View>
  );
};

const styles = StyleSheet.create({
  texts: { flex: 1, paddingVertical: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { flexShrink: 1 },
  room: { width: 36 },
  /** Beside the row's own button, not in it. */
  button: { position: 'absolute', right: 80, top: 0, bottom: 0, justifyContent: 'center' },
  over: { color: color.mute },
});

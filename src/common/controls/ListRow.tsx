import type { LucideIcon } from 'lucide-react-native';
import { type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Fixed } from '../load/Fixed';
import { Arrow } from './Arrow';
import { Row } from './Row';

interface Props {
  icon?: LucideIcon;
  /** In place of an icon: an avatar, a logo. */
  left?: ReactNode;
  title?: string;
  /** In place of a title: a name that somebody gave. */
  name?: string;
  /** What the rows under it belong to. */
  heavy?: boolean;
  /** The second line. */
  note?: string;
  value?: ReactNode;
  /** How many the value may take, such as an address; 0 for as many as it needs. */
  lines?: number;
  /** After the value: a badge, a tag, a check. */
  right?: ReactNode;
  onPress?: () => void;
  /** In its place where a press changes the value, which some may only read. */
  onPick?: () => void;
  /** There is a button in it, such as a `RemoveButton`, beside what a press on the row does. */
  hasButton?: boolean;
  /** It can be pressed without saying so. */
  hideArrow?: boolean;
}

/** A row of `Rows` that says something, and opens more of it when it can be pressed. */
export const ListRow = ({
  icon: Icon,
  title,
  name,
  heavy,
  note,
  onPick,
  onPress = use(Fixed) ? undefined : onPick,
  ...props
}: Props) => (
  <Row
    left={Icon ? <Icon {...icon.row} /> : props.left}
    height={note ? 72 : heavy ? 64 : 56}
    onPress={onPress}
    {...(props.hasButton && { role: 'group' })}
  >
    <View style={props.lines === undefined ? styles.texts : styles.whole}>
      <Text style={note || heavy ? text.name : text.row} numberOfLines={note || heavy ? 1 : 2}>
        {name || LocalizedString(title)}
      </Text>
      {!!note && (
        <Text style={text.small} numberOfLines={1}>
          {note}
        </Text>
      )}
    </View>
    {!!props.value && (
      <Text
        style={[text.body, styles.value, props.lines !== undefined && styles.wraps]}
        numberOfLines={props.lines ?? 1}
      >
        {props.value}
      </Text>
    )}
    {props.right}
    {onPress && !props.hideArrow && <Arrow />}
  </Row>
);

const styles = StyleSheet.create({
  texts: { flex: 1, paddingVertical: 8 },
  whole: { flexGrow: 1, paddingVertical: 8, paddingRight: 8 },
  value: { maxWidth: '60%', paddingVertical: 8, color: color.ink2, textAlign: 'right' },
  wraps: { maxWidth: 'auto', flexShrink: 1 },
});

import Check from 'lucide-react-native/icons/check';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { CheckDisc } from './CheckDisc';
import { Row } from './Row';

interface Props {
  left?: ReactNode;
  name?: string;
  /** The name stands out in any case: other rows of the list say more than this one. */
  heavy?: boolean;
  /** The second line. */
  note?: string;
  /** What says more than a note, in its place. */
  children?: ReactNode;
  /** At the end of the row: a tag. */
  right?: ReactNode;
  chosen: boolean;
  /** One of several to choose: a round check stands before it. */
  several?: boolean;
  disabled?: boolean;
  onPress?: () => void;
}

/** A row of `Rows` to choose. The one that is chosen is blue and has a check. */
export const OptionRow = ({
  left,
  name,
  heavy,
  note,
  children,
  right,
  chosen,
  several,
  ...press
}: Props) => {
  const only = chosen && !several;
  const hasMore = !!note || !!children;
  return (
    <Row
      left={
        <>
          {several && <CheckDisc on={chosen} />}
          {left}
        </>
      }
      height={hasMore ? 72 : 56}
      role="option"
      aria-selected={chosen}
      {...press}
    >
      <View style={styles.content}>
        {!!name && (
          <Text
            style={[hasMore || heavy ? text.name : text.row, only && styles.chosen]}
            numberOfLines={1}
          >
            {name}
          </Text>
        )}
        {children}
        {!!note && <Text style={text.small}>{note}</Text>}
      </View>
      {right}
      {only ? (
        <Check {...icon.small} strokeWidth={2.4} color={color.blue} />
      ) : (
        !!note && !several && !right && <View style={styles.place} />
      )}
    </Row>
  );
};

const styles = StyleSheet.create({
  content: { flex: 1, paddingVertical: 12 },
  /** Of the check, or a note would break its lines anew once the row is chosen. */
  place: { width: icon.small.size },
  chosen: { ...text.name, color: color.blue },
});

/*
 * Draws a row with an icon, a title and a note, at its right a check or a control of the caller's,
 * and below it room for what belongs to the choice. The wallet and the other ways share it, and
 * `right` makes the difference: a row with its own control isn't announced as an option that is
 * selected or not. `shut` does no more than dim it.
 */
import type { LucideIcon } from 'lucide-react-native';
import Check from 'lucide-react-native/icons/check';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, layout, radius, space, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  icon: LucideIcon;
  title: string;
  note: string;
  /**
   * Colours the icon and the title as well; the check appears only when there is no `right`. Left
   * out, it is announced as not selected.
   */
  chosen?: boolean;
  /** It can't be used yet, and says why when it is tapped. */
  shut?: boolean;
  /** In place of a check. */
  right?: ReactNode;
  /**
   * Runs for a shut row too, which is how the caller gets to say why.
   */
  onPress: () => void;
  /** What belongs to it once it is chosen. */
  children?: ReactNode;
}

/** A way to pay, on `Rows`. */
export const WayCell = ({ icon: Icon, title, note, chosen, shut, right, ...props }: Props) => (
  <View>
    <CustomButton
      style={styles.cell}
      onPress={props.onPress}
      role={right ? undefined : 'option'}
      aria-selected={right ? undefined : !!chosen}
    >
      <View style={shut && styles.shut}>
        <Icon {...icon.row} color={chosen ? color.blue : color.ink} />
      </View>
      <View style={[styles.texts, shut && styles.shut]}>
        <Text style={chosen ? [text.name, styles.chosen] : text.row}>{title}</Text>
        <Text style={styles.note}>{note}</Text>
      </View>
      {right ?? (chosen && <Check {...icon.small} strokeWidth={2.4} color={color.blue} />)}
    </CustomButton>
    {!!props.children && <View style={styles.more}>{props.children}</View>}
    <View style={styles.line} />
  </View>
);

/**
 * Where the texts begin: the padding at the side, the icon, and the gap of 12 in `cell`. If that
 * gap changes, this 12 has to follow, or the line and the box below no longer start under the
 * title.
 */
const TEXT = space.inside + icon.row.size + 12;

/**
 * The box styled by `more` lies beside the button and not within it, so a tap on the wallet's
 * field or on a row of the own way doesn't press the cell.
 */
const styles = StyleSheet.create({
  cell: {
    minHeight: 72,
    paddingVertical: 12,
    paddingHorizontal: space.inside,
    gap: 12,
    flexDirection: 'row',
    alignItems: 'center',
  },
  shut: { opacity: 0.5 },
  texts: { flex: 1, gap: 2 },
  chosen: { color: color.blue },
  note: { ...text.caption, color: color.ink2 },
  more: {
    marginLeft: TEXT,
    marginRight: space.inside,
    marginBottom: 16,
    paddingHorizontal: 12,
    borderRadius: radius.card,
    backgroundColor: color.bg,
  },
  line: { ...layout.underRow, left: TEXT, right: space.inside },
});

/*
 * Shows what will be recorded of money that the school has got itself: the account, the day and a
 * note, each on a row that can be tapped. It keeps no state of its own. `payment` comes from the
 * parent, a tap goes back through a callback, and a change is seen once the parent hands down a
 * new `payment`.
 */
import ImageIcon from 'lucide-react-native/icons/image';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { AttachmentItem } from '../../common/attachments/AttachmentItem';
import { Arrow } from '../../common/controls/Arrow';
import type { Day } from '../../common/time/Day';

/** Money that the school has got itself, as it is to be recorded. */
export interface OwnPayment {
  /** The account's name. */
  method: string;
  /** When; now if it is left out. */
  day?: Day;
  note?: string;
  /**
   * However many there are, they show here as one icon beside the note.
   */
  attachments?: AttachmentItem[];
}

interface Props {
  payment: OwnPayment;
  onAccount: () => void;
  /** Left out where the day can't be changed. */
  onDay?: () => void;
  onNote: () => void;
}

/** What is recorded of the own way. */
export function OwnWay({ payment, onAccount, onDay, onNote }: Props) {
  const { method, day, note, attachments = [] } = payment;
  // Attachments without a text count as a note too: the hint gives way, the value stays blank, and
  // the icon alone tells that something is there.
  const hasNote = !!note || attachments.length > 0;
  return (
    <>
      <Line name="自有账户" onPress={onAccount}>
        {method}
      </Line>
      {onDay && (
        <Line name="交易时间" onPress={onDay}>
          {day || '现在'}
        </Line>
      )}
      <Line
        name="备注"
        hint={hasNote ? undefined : '设置备注'}
        right={attachments.length > 0 && <ImageIcon {...icon.note} />}
        onPress={onNote}
      >
        {note}
      </Line>
    </>
  );
}

interface LineProps {
  name: string;
  /**
   * Stands in for `children`, in a paler colour. It has to be undefined to give way, since `??`
   * would let an empty string through and hide the value.
   */
  hint?: string;
  right?: ReactNode;
  onPress: () => void;
  /**
   * Plain text, as it goes into a single line that is cut off when it is too long.
   */
  children?: string;
}
/**
 * `accessible` joins the name and the value into one element, so a screen reader reads them
 * together.
 */
const Line = ({ name, hint, right, onPress, children }: LineProps) => (
  <CustomButton style={styles.line} onPress={onPress} accessible>
    <Text style={styles.name}>{name}</Text>
    <Text style={[text.body, styles.value, !!hint && styles.hint]} numberOfLines={1}>
      {hint ?? children}
    </Text>
    {right}
    <Arrow />
  </CustomButton>
);

const styles = StyleSheet.create({
  line: { height: 44, gap: 6, flexDirection: 'row', alignItems: 'center' },
  name: { ...text.body, width: 68, color: color.ink2 },
  value: { flex: 1 },
  hint: { color: color.hint },
});

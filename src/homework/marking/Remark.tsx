/*
 * Lays out a tinted panel with an icon, a title, optional extras at its right, the teacher's
 * words, any children and a signature line. The caller supplies the wording and the actions, and
 * the panel leaves out whatever it wasn't given. A press on the button at the right hands the
 * actions to chooseAction, with their names as the choices.
 */
import type { LucideIcon } from 'lucide-react-native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, icon, radius, text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { chooseAction } from '../../common/choose';

interface Props {
  title: string;
  icon: LucideIcon;
  /** The student has to do something about it. */
  urgent?: boolean;
  /** At the right of the title: the score. */
  right?: ReactNode;
  /** What can be done with it, by name. */
  actions: Record<string, () => unknown>;
  content?: string;
  children?: ReactNode;
  by?: { name?: string };
  time?: number;
}

/** What a teacher has said of a homework, on a panel under it. */
export function Remark({ title, icon: Icon, urgent, actions, content, by, time, ...more }: Props) {
  const ink = urgent ? color.absent : color.ink2;
  // Either part may be missing: filter(Boolean) below drops undefined, an empty name and a time of
  // 0, so the dot stands only between two real parts. A name without a time gives just the name.
  const signature = [by?.name, time && formatTime(time, 'YYYY.MM.DD HH:mm')];
  return (
    <View style={[styles.panel, urgent && styles.urgent]}>
      <View style={styles.top}>
        <Icon {...icon.small} size={18} color={ink} />
        <Text style={[text.tabName, styles.title, urgent && { color: ink }]}>
          {LocalizedString(title)}
        </Text>
        {more.right}
        {Object.keys(actions).length > 0 && (
          <CustomButton
            style={styles.more}
            accessibilityLabel={`${title}操作`}
            onPress={() => chooseAction(actions)}
          >
            <Ellipsis {...icon.small} color={ink} />
          </CustomButton>
        )}
      </View>
      {!!content && <Text style={text.body}>{content}</Text>}
      {more.children}
      <Text style={text.small}>{signature.filter(Boolean).join(' · ')}</Text>
    </View>
  );
}

/**
 * The numbers lean on each other. The bottom margin of -8 on top cancels the panel's gap of 8, so
 * the words follow directly on the 44 high title row; the right margin of -12 on more cancels the
 * panel's padding, so the button reaches the edge.
 */
const styles = StyleSheet.create({
  panel: {
    paddingHorizontal: 12,
    paddingBottom: 12,
    gap: 8,
    borderRadius: radius.card,
    backgroundColor: color.bg,
  },
  urgent: { backgroundColor: color.absentTint },
  top: { height: 44, marginBottom: -8, gap: 8, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  more: {
    width: 44,
    height: 44,
    marginRight: -12,
    alignItems: 'center',
    justifyContent: 'center',
  },
});

import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../../app/CustomButton';
import { color, layout, space, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import { Tag } from '../../../common/controls/Tag';

interface Way {
  /** The server's, or nothing where there is no such way. */
  title?: string;
  /** It only cancels what was arranged; others take the student out of the lesson. */
  cancels?: boolean;
  onPress: () => void;
}
interface Props {
  title: string;
  /** Why the student is in this lesson: "补课". */
  kind?: string;
  /** It tells of another lesson than this one. */
  elsewhere?: boolean;
  /** When it was arranged, beside the ways to undo that. */
  note?: string;
  ways?: Way[];
  children: ReactNode;
}

/** How a student came into a lesson, or left it, and how that is undone. */
export function ArrangementCard({ title, kind, elsewhere, note, ways = [], children }: Props) {
  const offered = ways.filter((way) => way.title);
  return (
    <View style={[layout.card, styles.card, elsewhere && styles.elsewhere]}>
      <View style={styles.top}>
        <Text style={text.name} role="heading">
          {title}
        </Text>
        {!!kind && <Tag title={kind} tone="blue" />}
      </View>
      {children}
      {(offered.length > 0 || !!note) && (
        <View style={styles.end}>
          <Text style={styles.note}>{note}</Text>
          {offered.map((way) => (
            <CustomButton key={way.title} style={styles.way} onPress={way.onPress}>
              <Text style={[styles.undo, way.cancels && styles.cancel]}>{way.title}</Text>
            </CustomButton>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingBottom: 16 },
  elsewhere: { backgroundColor: color.leaveTint },
  top: {
    paddingHorizontal: space.inside,
    paddingTop: 16,
    paddingBottom: 8,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
  end: {
    minHeight: 44,
    marginBottom: -12,
    paddingHorizontal: space.inside,
    gap: 16,
    flexDirection: 'row',
    alignItems: 'center',
  },
  note: { ...text.small, flex: 1 },
  way: { height: 44, justifyContent: 'center' },
  undo: { ...text.body, color: color.ink2 },
  cancel: { color: color.leave },
});

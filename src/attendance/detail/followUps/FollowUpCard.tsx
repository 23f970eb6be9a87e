/*
 * Frames a list of follow-ups: a title with a 查看全部 link, a note, the caller's children, and a row
 * for adding at the bottom. What the children are and where presses lead is up to the caller.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../../app/CustomButton';
import { LocalizedString } from '../../../app/LocalizationUtils';
import { color, layout, space, text } from '../../../app/look';
import { Text } from '../../../app/Text';
import { AddRow } from '../../../common/controls/AddRow';
import { Arrow } from '../../../common/controls/Arrow';
import { Rows } from '../../../common/controls/Rows';

interface Props {
  title: string;
  note: string;
  /**
   * Pressed through the small text and arrow, whose touch area `hitSlop` widens by 12 on each
   * side.
   */
  showAll: () => void;
  /** What can be added here, if anything. */
  add?: string;
  /**
   * Wired only to the add row, so it is not reachable while `add` is empty or left out.
   */
  onAdd: () => void;
  children: ReactNode;
}

/** What a lesson has led to, with the way to all of it. */
export const FollowUpCard = ({ title, note, showAll, add, onAdd, children }: Props) => (
  <View style={layout.card}>
    <View style={styles.top}>
      <Text style={[text.name, styles.title]} role="heading">
        {LocalizedString(title)}
      </Text>
      <CustomButton style={styles.all} hitSlop={12} onPress={showAll}>
        <Text style={styles.allText}>查看全部</Text>
        <Arrow />
      </CustomButton>
    </View>
    <Text style={styles.note}>{note}</Text>
    {children}
    {add ? (
      <View style={styles.add}>
        <View style={[layout.hairline, styles.hairline]} />
        <Rows bare>
          <AddRow title={add} onPress={onAdd} />
        </Rows>
      </View>
    ) : (
      <View style={styles.end} />
    )}
  </View>
);

/**
 * `title` takes the free width and so pushes `all` to the right edge. `end` takes the place of the
 * add row, giving the card 16 of space at the bottom when nothing can be added.
 */
const styles = StyleSheet.create({
  top: { paddingHorizontal: space.inside, paddingTop: 16, flexDirection: 'row' },
  title: { flex: 1 },
  all: { gap: 4, flexDirection: 'row', alignItems: 'center' },
  allText: { ...text.body, color: color.ink2 },
  note: { ...text.caption, paddingHorizontal: space.inside, paddingTop: 2, color: color.ink2 },
  add: { marginTop: 12 },
  hairline: { marginHorizontal: space.inside },
  end: { height: 16 },
});

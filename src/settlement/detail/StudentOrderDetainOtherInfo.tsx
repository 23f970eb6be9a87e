/*
 * Shows titled lines about an order in one card: first the groups, parted by hairlines, then a
 * tinted box about the student. Callers build the lines beforehand and may pass empty lists, which
 * leave no trace. Titles serve as React keys, so they must not repeat within a group or among the
 * student's lines.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, layout, radius, text } from '../../app/look';
import { Text } from '../../app/Text';
import { ActionChip } from '../../common/controls/ActionChip';
import { Card } from '../../common/controls/Card';
import { type Info, InfoLine } from '../../common/controls/InfoLine';
import type { StudentInfo } from '../../orders/StudentOrder';

interface Props {
  title?: string;
  /** What belongs together, such as the lines of each payment. */
  groups: Info[][];
  /** What is known of the student. */
  students?: StudentInfo[];
  didPrintAction?: () => void;
}

/** What is known about an order, unless that is nothing. */
export function StudentOrderDetainOtherInfo({
  title,
  students = [],
  didPrintAction,
  ...props
}: Props) {
  // Empty groups must go before places are counted, since a hairline is drawn above each group but
  // the first. Of [[], [a], [b]] two remain, with one hairline above b; unfiltered, a would have
  // one as well.
  const groups = props.groups.filter((group) => group.length);
  // The print button sits in the card's header, so it disappears along with the card when there is
  // nothing to tell.
  if (!groups.length && !students.length) return null;
  return (
    <Card
      title={title}
      right={didPrintAction && <ActionChip quiet title="打印小票" onPress={didPrintAction} />}
    >
      {groups.map((group, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: payments stay in their order
        <Fragment key={place}>
          {place > 0 && <View style={styles.hairline} />}
          {group.map((info) => (
            <InfoLine key={info.title} {...info} />
          ))}
        </Fragment>
      ))}
      {students.length > 0 && (
        <View style={[styles.student, groups.length > 0 && styles.under]}>
          <Text style={styles.heading}>学员信息</Text>
          {students.map((info) => (
            <InfoLine key={info.title} {...info} />
          ))}
        </View>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  hairline: { ...layout.hairline, marginVertical: 12 },
  student: {
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: radius.picture,
    backgroundColor: color.bg,
  },
  under: { marginTop: 12 },
  heading: text.bodyName,
});

/*
 * Draws a table from rows and a record of column functions: titles on top, then a line per row
 * with its name and its figures. The number of columns decides the layout, and together with the
 * window's width whether faces are shown.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { LocalizedString } from '../app/LocalizationUtils';
import { color, HAIRLINE, NARROW, text } from '../app/look';
import { Text } from '../app/Text';
import { Avatar } from '../common/controls/Avatar';
import { drawEach } from '../common/list/drawEach';
import type { GroupCount } from './GroupCount';

interface Props<Row> {
  rows?: Row[];
  /** What stands in each column, by its title. */
  columns: Record<string, (row: Row) => string | number | undefined>;
}

/** What teachers, classes or courses come to, one a line. */
export function GroupTable<Row extends GroupCount>({ rows = [], columns }: Props<Row>) {
  // Columns stand in the order the keys were written, except that keys like "7" would come first,
  // as in any object.
  const titles = Object.keys(columns);
  const isNarrow = titles.length > 1;
  // One or two columns leave room for faces on any screen; from three on, the window must be at
  // least `NARROW` wide. The hook has to stay above the early return, so that it runs on every
  // render.
  const hasFaces = useWindowDimensions().width >= NARROW || titles.length < 3;
  if (!rows.length) return <Text style={styles.none}>{LocalizedString('暂无数据')}</Text>;
  return (
    <View>
      <View style={styles.titles}>
        {titles.map((title) => (
          <Text key={title} style={[styles.title, isNarrow && styles.narrow]}>
            {title}
          </Text>
        ))}
      </View>
      {drawEach(rows, (row) => {
        // `class` is a reserved word, hence the other name. The first of staff, class and course
        // that is there names the row.
        const { staff, class: of, course } = row;
        return (
          <View style={styles.line}>
            {staff && hasFaces && <Avatar size={24} uri={staff.avatar_uri} />}
            <Text style={[text.row, styles.name]} numberOfLines={1}>
              {(staff ?? of ?? course)?.name}
            </Text>
            {titles.map((title) => (
              <Text key={title} style={[isNarrow ? styles.narrowValue : text.amount, styles.value]}>
                {columns[title](row) ?? 0}
              </Text>
            ))}
          </View>
        );
      })}
    </View>
  );
}

/**
 * Titles and values share the width of 54, the gap of 8 and the right edge, so columns line up;
 * change them together. Three columns take 3 × 54 + 2 × 8 = 178, and the name gets what is left.
 */
const styles = StyleSheet.create({
  titles: {
    marginTop: 16,
    marginBottom: 4,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
  },
  title: { ...text.caption, textAlign: 'right' },
  line: {
    height: 48,
    gap: 8,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: HAIRLINE,
    borderColor: color.line,
  },
  name: { flex: 1 },
  value: { textAlign: 'right' },
  narrow: { width: 54 },
  narrowValue: { ...text.ringFigure, width: 54 },
  none: { ...text.body, paddingVertical: 32, textAlign: 'center', color: color.ink2 },
});

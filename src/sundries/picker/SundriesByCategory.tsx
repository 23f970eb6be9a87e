/*
 * Groups goods by category and links a bar of categories with the sections of a list. A tap on the
 * bar marks an entry and scrolls to its section; scrolling by hand marks the section at the top.
 * The second way works from fixed heights instead of measuring, so the constants, the styles and
 * the sum in follow must agree.
 */
import { useMemo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, layout, text } from '../../app/look';
import { Text } from '../../app/Text';
import { List } from '../../common/list/List';
import type { ListHandle, RowProps } from '../../common/list/ListProps';
import type { Sundry, SundryCategory } from '../Sundry';
import { SundryPickRow } from './SundryPickRow';

interface Props {
  sundries: Sundry[];
  /**
   * Must not be empty, since the first entry is marked at the start; the page checks this before
   * it shows the view.
   */
  categories: SundryCategory[];
}

/**
 * Takes in goods without a category and those whose category isn't in the list, so none of them
 * vanish.
 */
const NONE: SundryCategory = { id: 0, name: '未分类' };
const TITLE = 30;
const ROW = 80;

/** Goods under their categories, with a bar at the side that leads to them and follows. */
export function SundriesByCategory({ sundries, categories }: Props) {
  const { entries, sections } = useMemo(() => {
    const known = new Set(categories.map(({ id }) => id));
    const placeOf = ({ sundry_category: { id } = NONE }: Sundry) => (known.has(id) ? id : NONE.id);
    const rows = Map.groupBy(sundries, placeOf);
    // The extra entry comes last, and only if it has goods. Empty categories stay in the bar but
    // get no section, so places in the two lists can differ.
    const entries = rows.has(NONE.id) ? [...categories, NONE] : categories;
    const sections = entries
      .map(({ id, name }) => ({ id, title: name, rows: rows.get(id) ?? [] }))
      .filter((section) => section.rows.length);
    return { entries, sections };
  }, [sundries, categories]);

  const list = useRef<ListHandle>(null);
  const [chosen, setChosen] = useState(entries[0].id);
  /** The list moves for this alone, and may not get as far. */
  const isJump = useRef(false);

  function choose(id: number) {
    setChosen(id);
    // An empty category is marked without scrolling. The flag must not be set for it, or the next
    // scroll by hand would be ignored.
    const place = sections.findIndex((one) => one.id === id);
    if (place < 0) return;
    isJump.current = true;
    list.current?.scrollToSection(place);
  }
  function follow(offset: number) {
    // The first scroll report after a jump is passed over, so that the tapped entry stays marked
    // even if the list ends before its section reaches the top.
    if (isJump.current) {
      isJump.current = false;
      return;
    }
    // Adds up the sections until one ends below the offset. With 2 and 3 rows they end at 30 + 160
    // = 190 and 190 + 270 = 460, so 189 still marks the first and 190 the second.
    let end = 0;
    const inView = sections.find(({ rows }) => {
      end += TITLE + ROW * rows.length;
      return end > offset;
    });
    if (inView) setChosen(inView.id);
  }

  return (
    <View style={styles.sides}>
      <ScrollView style={styles.bar} showsVerticalScrollIndicator={false}>
        {entries.map(({ id, name }) => (
          <CustomButton
            key={id}
            style={[styles.entry, id === chosen && styles.chosen]}
            role="tab"
            aria-selected={id === chosen}
            onPress={() => choose(id)}
          >
            <Text style={id === chosen ? styles.chosenName : styles.name}>{name}</Text>
          </CustomButton>
        ))}
      </ScrollView>
      <View style={styles.list}>
        <List
          ref={list}
          sections={sections}
          id={({ id }) => id}
          row={Row}
          header={Title}
          rowHeight={ROW}
          onScroll={follow}
        />
      </View>
    </View>
  );
}

const Title = ({ title }: { title: string }) => (
  <Text style={styles.title} numberOfLines={1}>
    {title}
  </Text>
);

/**
 * The line lies over the row's bottom edge and adds no height, which keeps each row at exactly
 * ROW.
 */
const Row = ({ item, last }: RowProps<Sundry>) => (
  <View style={styles.row}>
    <SundryPickRow item={item} />
    {!last && <View style={styles.hairline} />}
  </View>
);

const PADDING = 16;

/**
 * Title and row take their heights from the constants that follow counts with; padding or margins
 * that change them would mark the wrong category.
 */
const styles = StyleSheet.create({
  sides: { ...layout.column, flex: 1, flexDirection: 'row' },
  bar: { width: 72, flexGrow: 0, flexShrink: 0 },
  entry: { minHeight: 52, padding: 6, alignItems: 'center', justifyContent: 'center' },
  chosen: { backgroundColor: color.card },
  name: { ...text.small, textAlign: 'center' },
  chosenName: { ...text.state, color: color.blue, textAlign: 'center' },
  list: { flex: 1, backgroundColor: color.card },
  title: {
    ...text.small,
    height: TITLE,
    lineHeight: TITLE,
    paddingHorizontal: PADDING,
    backgroundColor: color.bg,
  },
  row: { height: ROW, paddingHorizontal: PADDING, justifyContent: 'center' },
  hairline: { ...layout.hairline, position: 'absolute', right: PADDING, bottom: 0, left: PADDING },
});

/*
 * Previews a receipt on screen from the same kind of commands that describe it to a printer.
 * paperLines first gathers the commands into lines, each with an alignment and its texts; Line
 * then draws one of them as a blank, a separator or a row of texts. Sizes and alignments arrive as
 * numbers and are looked up in the tables below.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, fontMediumBold, HAIRLINE, text } from '../../app/look';
import { Text } from '../../app/Text';
import {
  type FontSize,
  type PrintCommand,
  ZPFontSizeTitleBig,
  ZPFontSizeTitleMiddle,
} from './receipt/PrintCommand';
import { type PaperLine, paperLines } from './receipt/paperLines';

/** A receipt as the printer would print it. */
export function Paper({ commands }: { commands: PrintCommand[] }) {
  // Worked out again only when another array is passed, so changing the commands in place would
  // leave the old preview standing.
  const lines = useMemo(() => paperLines(commands), [commands]);
  return (
    <View style={styles.paper}>
      {lines.map((line, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the lines of a paper keep their places
        <Line key={place} {...line} />
      ))}
    </View>
  );
}

function Line({ alignment, texts }: PaperLine) {
  // The first text settles what the whole line is: if it has a separator style, any further texts
  // in the line are not drawn.
  const [first] = texts;
  // A line without texts still takes up height, which keeps the empty space of the receipt.
  if (!first) return <View style={styles.blank} />;
  if (first.style === 'separator3') return <View style={styles.bar} />;
  if (first.style === 'separator1') return <View style={styles.dashes} />;
  // This separator brings its own caption between two rules; the text of the command isn't used.
  if (first.style === 'separator2') {
    return (
      <View style={styles.banner}>
        <View style={styles.rule} />
        <Text style={text.name}>缴费记录</Text>
        <View style={styles.rule} />
      </View>
    );
  }
  return (
    <View style={[styles.line, { justifyContent: ALIGNED[alignment] }]}>
      {texts.map((one, place) => (
        <Text
          // biome-ignore lint/suspicious/noArrayIndexKey: so do the texts of a line
          key={place}
          style={[
            sizes[one.font_size ?? 0],
            (one.is_bold || !!one.font_size) && fontMediumBold(),
            one.esc === 'set_text_position' ? styles.atEnd : styles.text,
            { textAlign: WORDS[alignment] },
          ]}
        >
          {one.text}
        </Text>
      ))}
    </View>
  );
}

/**
 * Both tables are indexed by the same alignment, 0 to 2, and must keep the same order: 1 centres
 * the row by the first and the text inside it by the second.
 */
const ALIGNED = ['flex-start', 'center', 'flex-end'] as const;
const WORDS = ['left', 'center', 'right'] as const;

/**
 * A text without a font size uses entry 0. The two larger sizes are also set in the bolder font by
 * Line, whether or not the text is marked bold.
 */
const sizes: Record<FontSize, object> = {
  0: text.row,
  [ZPFontSizeTitleMiddle]: { ...text.row, fontSize: 30, lineHeight: 42 },
  [ZPFontSizeTitleBig]: { ...text.row, fontSize: 48, lineHeight: 60 },
};

/**
 * In atEnd the automatic left margin takes up the free width, pushing a positioned text to the
 * right edge, while text may shrink so that a long name wraps instead of running off the paper.
 */
const styles = StyleSheet.create({
  paper: {
    width: 320,
    maxWidth: '100%',
    alignSelf: 'center',
    paddingHorizontal: 20,
    backgroundColor: color.card,
  },
  blank: { height: 16 },
  bar: { height: 8, marginVertical: 8, backgroundColor: color.ink },
  dashes: {
    height: 0,
    marginVertical: 12,
    borderTopWidth: 1,
    borderStyle: 'dashed',
    borderColor: color.mute,
  },
  banner: { gap: 12, paddingVertical: 4, flexDirection: 'row', alignItems: 'center' },
  rule: { flex: 1, height: HAIRLINE * 2, backgroundColor: color.ink },
  line: { flexDirection: 'row', alignItems: 'baseline' },
  text: { flexShrink: 1 },
  atEnd: { marginLeft: 'auto', paddingLeft: 8 },
});

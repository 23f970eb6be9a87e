/*
 * Draws goods as a tree of rows to tick. `GoodsRow` has the context turn its item into a node;
 * `Branch` draws that node and, while it is open, calls itself for those under it. Ticks and folds
 * are not kept here: whoever provides `ChoosingGoods` answers what is on or open and handles the
 * taps. Without a provider the rows are drawn but do not react.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { createContext, use, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { CheckDisc } from '../../common/controls/CheckDisc';
import { StockText } from '../StockText';
import type { Sundry } from '../Sundry';
import { type GoodsNode, wholeGoods } from './GoodsNode';

interface Choosing {
  /**
   * Must stay the same function between renders, as the nodes are built anew whenever it changes.
   */
  nodeOf: (sundry: Sundry) => GoodsNode;
  isOn: (node: GoodsNode) => boolean;
  toggle: (node: GoodsNode) => void;
  isOpen: (node: GoodsNode) => boolean;
  fold: (node: GoodsNode) => void;
}

/** What the page knows of its rows: they keep their identity. */
export const ChoosingGoods = createContext<Choosing>({
  nodeOf: wholeGoods,
  isOn: () => false,
  toggle: () => {},
  isOpen: () => false,
  fold: () => {},
});

/** Goods to tick, with those of each colour and size under them. */
export function GoodsRow({ item }: { item: Sundry }) {
  const { nodeOf } = use(ChoosingGoods);
  // A tick changes the context value but not `nodeOf`, so the tree of each row is not worked out
  // again.
  const node = useMemo(() => nodeOf(item), [nodeOf, item]);
  return (
    <View style={styles.rows}>
      <Branch node={node} level={0} />
    </View>
  );
}

function Branch({ node, level }: { node: GoodsNode; level: number }) {
  const { isOn, toggle, isOpen, fold } = use(ChoosingGoods);
  const { title, under } = node;
  const on = isOn(node);
  // 0 for goods, 28 for a colour, 56 for a size under it.
  const indent = { paddingLeft: 28 * level };
  // A missing `under` marks a leaf, where the whole row ticks. An empty `under` is still a branch,
  // only without an arrow. In a branch the disc ticks and the title folds, so they are two
  // buttons.
  if (!under) {
    return (
      <CustomButton
        style={[styles.row, indent]}
        hideShadowView
        role="option"
        aria-selected={on}
        onPress={() => toggle(node)}
      >
        <CheckDisc on={on} />
        <Title node={node} level={level} />
      </CustomButton>
    );
  }
  const opened = isOpen(node);
  const Mark = opened ? ChevronUp : ChevronDown;
  return (
    <>
      <View style={[styles.row, indent]}>
        <CustomButton
          hitSlop={12}
          hideShadowView
          role="checkbox"
          aria-checked={on}
          accessibilityLabel={`选择${title}`}
          onPress={() => toggle(node)}
        >
          <CheckDisc on={on} />
        </CustomButton>
        <CustomButton style={styles.fold} hideShadowView onPress={() => fold(node)}>
          <Title node={node} level={level} />
          {under.length > 0 && <Mark {...icon.arrow} />}
        </CustomButton>
      </View>
      {opened && under.map((one) => <Branch key={one.id} node={one} level={level + 1} />)}
    </>
  );
}

/**
 * Only the top level gets the larger name style. A stock of 0 is still shown, because the test is
 * on the `stock` object and not on its count.
 */
const Title = ({ node, level }: { node: GoodsNode; level: number }) => (
  <View style={styles.texts}>
    <View style={styles.line}>
      <Text style={[level ? text.row : text.name, styles.title]} numberOfLines={1}>
        {node.title}
      </Text>
      {!!node.category && (
        <Text style={styles.category} numberOfLines={1}>{`/${node.category}`}</Text>
      )}
    </View>
    {node.stock && <StockText stock_count={node.stock.count} unit={node.stock.unit} />}
  </View>
);

const styles = StyleSheet.create({
  rows: { marginVertical: -16 }, // the whole height of a row answers
  row: { minHeight: 56, gap: 12, flexDirection: 'row', alignItems: 'center' },
  fold: { flex: 1, minHeight: 56, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, paddingVertical: 8 },
  line: { gap: 4, flexDirection: 'row', alignItems: 'baseline' },
  title: { flexShrink: 1 },
  category: { ...text.body, maxWidth: '60%', color: color.ink2 },
});

import {
  type CSSProperties,
  memo,
  type ReactNode,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { flushSync } from 'react-dom';
import { useWindowDimensions } from 'react-native';
import type { LetterRowsProps } from './LetterRowsProps';
import { ListBottom } from './ListBottom';
import { letterSections, rowsWithin } from './letterSections';
import { useIsIdle } from './useIsIdle';

/** How far rows stand ready beyond the edges, in points: where the list is going, and where not. */
const [AHEAD, BEHIND] = [1200, 200];

type Box = HTMLDivElement & {
  scrollTop: number;
  clientHeight: number;
  offsetTop: number;
  querySelector(selector: string): { offsetHeight: number } | null;
};

export function LetterRows<Row extends object>({
  dataSource,
  renderHeaderItem,
  renderItem,
  extraData,
  ref,
  ...around
}: LetterRowsProps<Row>) {
  const scroller = useRef<Box>(null);
  const body = useRef<Box>(null);
  const [heights, setHeights] = useState({ header: 37, row: 80 });
  const sections = useMemo(() => letterSections(dataSource, heights), [dataSource, heights]);
  const end = sections.at(-1)?.bottom ?? 0;

  const height = useWindowDimensions().height;
  /** What is in sight, and how much is drawn above and below it. */
  const [sight, setSight] = useState({ from: 0, to: height, above: 0, below: AHEAD });
  /** The first rows show sooner when those out of sight come after them. */
  const isShown = useIsIdle(dataSource.length > 0);
  const part = isShown ? { from: sight.from - sight.above, to: sight.to + sight.below } : sight;

  function look() {
    const { scrollTop = 0, clientHeight = 0 } = scroller.current ?? {};
    const from = scrollTop - (body.current?.offsetTop ?? 0);
    return { from, to: from + clientHeight };
  }

  const lastFrom = useRef(0);
  function follow() {
    const { from, to } = look();
    const isUp = from < lastFrom.current;
    lastFrom.current = from;
    const isReady = isUp
      ? part.from <= Math.max(0, from - AHEAD / 2)
      : part.to >= Math.min(end, to + AHEAD / 2);
    if (isReady) return;
    const [above, below] = isUp ? [AHEAD, BEHIND] : [BEHIND, AHEAD];
    setSight({ from, to, above, below });
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: other rows may be higher, or fewer
  useLayoutEffect(() => {
    const measure = (kind: string) => body.current?.querySelector(kind)?.offsetHeight;
    const header = measure('header') ?? heights.header;
    const row = measure('section > div > *') || heights.row;
    if (header !== heights.header || row !== heights.row) setHeights({ header, row });
    else if (isShown) follow();
  }, [dataSource, heights]);

  useImperativeHandle(ref, () => ({
    scrollToLetter(letter) {
      const section = sections.find(({ start }) => dataSource[start] === letter);
      if (!section || !scroller.current || !body.current) return;
      const before = scroller.current.scrollTop;
      scroller.current.scrollTop = body.current.offsetTop + section.top;
      if (scroller.current.scrollTop === before) return;
      // At once, so that no empty list is painted. The scroll event brings the rows around.
      flushSync(() => setSight({ ...look(), above: 0, below: 0 }));
    },
  }));

  return (
    <div ref={scroller} style={SCROLLER} onScroll={follow}>
      {around.top}
      {!dataSource.length && around.empty}
      <div ref={body} style={{ position: 'relative', flexShrink: 0, height: end }}>
        {sections.map((section) => {
          const { start, firstRow, top, bottom } = section;
          if (top >= part.to || bottom <= part.from) return null;
          const { first, last } = rowsWithin(section, part, heights.row);
          return (
            <section key={start} style={{ ...SECTION, top, height: bottom - top }}>
              {firstRow > start && (
                <header style={HEADER}>
                  {renderHeaderItem?.(dataSource[start] as string, start)}
                </header>
              )}
              <div style={{ ...COLUMN, paddingTop: (first - firstRow) * heights.row }}>
                {dataSource.slice(first, last).map((item, place) => (
                  <Item
                    // biome-ignore lint/suspicious/noArrayIndexKey: rows have nothing else in common
                    key={first + place}
                    item={item}
                    index={first + place}
                    draw={renderItem}
                    extraData={extraData}
                  />
                ))}
              </div>
            </section>
          );
        })}
      </div>
      {around.bottom ?? <ListBottom />}
    </div>
  );
}

interface ItemProps {
  item: unknown;
  index: number;
  draw?: (place: { item: never; index: number }) => ReactNode;
  /** Read by `draw` itself. */
  extraData: unknown;
}
/** Scrolling alone draws no row anew. */
const Item = memo(({ item, index, draw }: ItemProps) => draw?.({ item: item as never, index }));

/** As a phone lays rows out: each as wide as the list. */
const COLUMN: CSSProperties = { display: 'flex', flexDirection: 'column' };
const SCROLLER: CSSProperties = {
  ...COLUMN,
  position: 'relative',
  isolation: 'isolate',
  flex: 1,
  minHeight: 0,
  overflowY: 'auto',
  overflowAnchor: 'none',
  overscrollBehavior: 'contain',
  scrollbarWidth: 'none',
};
const SECTION: CSSProperties = { position: 'absolute', left: 0, right: 0 };
const HEADER: CSSProperties = { ...COLUMN, position: 'sticky', top: 0, zIndex: 1 };

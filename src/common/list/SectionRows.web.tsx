import {
  type CSSProperties,
  type ReactNode,
  type Ref,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { flushSync } from 'react-dom';
import { useWindowDimensions } from 'react-native';
import { Heights, type Key } from './Heights';
import { ListBottom } from './ListBottom';
import type { ListHandle } from './ListProps';
import { placeSections, type SectionOf } from './placeSections';
import { useIsIdle } from './useIsIdle';

/** How far rows stand ready beyond the edges, in points: where the list is going, and where not. */
const [AHEAD, BEHIND] = [1200, 200];

interface Box {
  scrollTop: number;
  clientHeight: number;
  offsetTop: number;
  offsetHeight: number;
  children: ArrayLike<Box>;
}

export interface SectionRowsHandle extends ListHandle {
  /** Puts a section's header at the top, at once. */
  scrollToSection(place: number): void;
}

interface Props<Row> {
  sections: SectionOf<Row>[];
  keyOf: (row: Row, place: number) => Key;
  drawHeader: (section: number) => ReactNode;
  /** One element. */
  drawRow: (row: Row, place: number, section: number) => ReactNode;
  rowHeight?: number;
  top?: ReactNode;
  bottom?: ReactNode;
  empty?: ReactNode;
  onScroll?: (offset: number) => void;
  onEndReached?: () => void;
  ref?: Ref<SectionRowsHandle>;
}

/** A browser's long list. Only rows in sight exist, and some more as soon as those are painted. */
export function SectionRows<Row>({
  sections,
  keyOf,
  drawHeader,
  drawRow,
  rowHeight = 80,
  ref,
  ...around
}: Props<Row>) {
  const scroller = useRef<HTMLDivElement & Box>(null);
  const body = useRef<HTMLDivElement & Box>(null);
  const [heights] = useState(() => ({ headers: new Heights(37), rows: new Heights(rowHeight) }));

  const height = useWindowDimensions().height;
  /** What is in sight, and how much is drawn above and below it. */
  const [sight, setSight] = useState({
    from: 0,
    to: around.top ? height / 2 : height, // a guess, until there is something to measure
    above: 0,
    below: AHEAD,
  });
  const hasRows = sections.some(({ rows }) => rows.length > 0);
  const isPainted = useIsIdle(hasRows);
  const part = isPainted ? { from: sight.from - sight.above, to: sight.to + sight.below } : sight;
  const placed = placeSections(sections, keyOf, heights, part);
  const end = placed.at(-1)?.bottom ?? 0;

  const moved = useRef({ from: 0, isUp: false });
  function look() {
    const { scrollTop = 0, clientHeight = 0 } = scroller.current ?? {};
    const from = scrollTop - (body.current?.offsetTop ?? 0);
    return { from, to: from + clientHeight };
  }

  /**
   * Tells whether new rows are higher or lower than was thought. Those above the view don't push it
   * down: some browsers would let them.
   */
  function measure() {
    const { from } = look();
    let [isOff, pushed] = [false, 0];
    for (const [index, { top, first, last, above }] of placed.entries()) {
      const parts = body.current?.children[index].children ?? [];
      if (!parts.length) continue; // out of sight
      const { hasHeader, rows } = sections[index];
      let y = top + above;
      if (hasHeader) {
        y += heights.headers.of(index);
        if (heights.headers.learn(index, parts[0].offsetHeight)) isOff = true;
      }
      const drawn = parts[parts.length - 2].children;
      for (let place = first; place < last; place++) {
        const key = keyOf(rows[place], place);
        y += heights.rows.of(key);
        const news = heights.rows.learn(key, drawn[place - first]?.offsetHeight);
        if (news) isOff = true;
        if (y <= from) pushed += news;
      }
    }
    if (pushed && scroller.current) {
      scroller.current.scrollTop += pushed;
      moved.current.from += pushed;
    }
    return isOff;
  }

  function follow() {
    const { from, to } = look();
    if (end - to < AHEAD / 2) around.onEndReached?.();

    if (from !== moved.current.from) moved.current = { from, isUp: from < moved.current.from };
    const { isUp } = moved.current;
    const ahead = isPainted ? AHEAD / 2 : 0;
    const isReady = isUp
      ? part.from <= Math.max(0, from - ahead)
      : part.to >= Math.min(end, to + ahead);
    if (isReady) return;
    measure(); // rows may have grown since they came
    const [above, below] = isUp ? [AHEAD, BEHIND] : [BEHIND, AHEAD];
    setSight({ from, to, above, below });
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: both bring new rows
  useLayoutEffect(() => {
    if (measure()) setSight((old) => ({ ...old, ...look() }));
  }, [sections, sight]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: there may be more room, or fewer rows
  useLayoutEffect(follow, [sections, height, isPainted]);

  useImperativeHandle(ref, () => ({
    scrollToTop() {
      if (scroller.current) scroller.current.scrollTop = 0;
    },
    scrollToSection(place) {
      if (!scroller.current || !body.current) return;
      const before = scroller.current.scrollTop;
      scroller.current.scrollTop = body.current.offsetTop + placed[place].top;
      if (scroller.current.scrollTop === before) return;
      // At once, so that no empty list is painted. The scroll event brings the rows around.
      flushSync(() => setSight({ ...look(), above: 0, below: 0 }));
    },
  }));

  function scroll() {
    follow();
    around.onScroll?.(scroller.current?.scrollTop ?? 0);
  }

  return (
    <div ref={scroller} style={SCROLLER} onScroll={scroll}>
      {around.top}
      {!hasRows && around.empty}
      <div ref={body} style={BODY}>
        {placed.map(({ top, bottom, first, last, above, below }, index) => {
          const { hasHeader, rows } = sections[index];
          const isThere = top < part.to && bottom > part.from;
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: sections have nothing else in common
            <section key={index} style={isThere ? undefined : { height: bottom - top }}>
              {isThere && hasHeader && <header style={HEADER}>{drawHeader(index)}</header>}
              {isThere && (
                <>
                  <div style={{ height: above }} />
                  <div style={COLUMN}>
                    {rows.slice(first, last).map((row, i) => drawRow(row, first + i, index))}
                  </div>
                  <div style={{ height: below }} />
                </>
              )}
            </section>
          );
        })}
      </div>
      {around.bottom ?? <ListBottom />}
    </div>
  );
}

/** As a phone lays rows out: each as wide as the list. */
const COLUMN: CSSProperties = { display: 'flex', flexDirection: 'column' };
const SCROLLER: CSSProperties = {
  ...COLUMN,
  position: 'relative',
  isolation: 'isolate',
  flex: 1,
  minHeight: 0,
  overflowY: 'auto',
  overscrollBehavior: 'contain',
  overflowAnchor: 'none',
  scrollbarWidth: 'none',
};
const BODY: CSSProperties = { position: 'relative', flexShrink: 0 };
const HEADER: CSSProperties = { ...COLUMN, position: 'sticky', top: 0, zIndex: 1 };

import { useLayoutEffect, useRef, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { Heights, type Key } from './Heights';
import { placeSections, type SectionOf } from './placeSections';
import { useIsIdle } from './useIsIdle';

/** How far rows stand ready beyond the edges, in points: where the list is going, and where not. */
const [AHEAD, BEHIND] = [1200, 200];

interface Box {
  scrollTop: number;
  clientHeight: number;
  scrollHeight: number;
  offsetTop: number;
  offsetHeight: number;
  children: ArrayLike<Box>;
}

interface Options<Row> {
  keyOf: (row: Row, place: number) => Key;
  rowHeight?: number;
  /** Something stands above the rows. */
  hasTop: boolean;
  onEndReached?: () => void;
}

/**
 * Follows what can be seen of a long list, and says what to draw of it. The scroller holds a body, the
 * body an element for each section: its header if it has one, a space, the rows, another space.
 */
export function useSight<Row>(
  sections: SectionOf<Row>[],
  { keyOf, rowHeight = 80, hasTop, onEndReached }: Options<Row>,
) {
  const scroller = useRef<HTMLDivElement & Box>(null);
  const body = useRef<HTMLDivElement & Box>(null);
  const [heights] = useState(() => ({ headers: new Heights(37), rows: new Heights(rowHeight) }));

  const height = useWindowDimensions().height;
  /** What is in sight, and how much is drawn above and below it. */
  const [sight, setSight] = useState({
    from: 0,
    to: hasTop ? height * 0.4 : height, // a guess, until there is something to measure
    above: 0,
    below: AHEAD,
  });
  const hasRows = sections.some(({ rows }) => rows.length > 0);
  const isPainted = useIsIdle(hasRows);
  const part = isPainted ? { from: sight.from - sight.above, to: sight.to + sight.below } : sight;
  const placed = placeSections(sections, keyOf, heights, part);
  const end = placed.at(-1)?.bottom ?? 0;
  /** What stands below the rows is out of sight at first, if there are many. */
  const hasBottom = isPainted || part.to >= end;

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

  /** Tells once that the end of the rows has come near, and once more when it is there. */
  const reached = useRef(0);
  function tellEnd(to: number) {
    const { scrollTop = 0, clientHeight = 0, scrollHeight = 0 } = scroller.current ?? {};
    const isThere = scrollTop + clientHeight >= scrollHeight - 1;
    const place = end - to >= AHEAD / 2 ? 0 : isThere ? 2 : 1;
    if (place > reached.current) onEndReached?.();
    reached.current = place;
  }

  function follow() {
    const { from, to } = look();
    tellEnd(to);

    if (from !== moved.current.from) moved.current = { from, isUp: from < moved.current.from };
    const { isUp } = moved.current;
    const ahead = isPainted ? AHEAD / 2 : 0;
    const [before, after] = isUp ? [ahead, 0] : [0, ahead];
    if (part.from <= Math.max(0, from - before) && part.to >= Math.min(end, to + after)) return;
    measure(); // rows may have grown since they came
    const [above, below] = isUp ? [AHEAD, BEHIND] : [BEHIND, AHEAD];
    setSight({ ...look(), above, below });
  }

  /** Nothing is missing in the view. It can be painted before what lies around it is put right. */
  function isFull() {
    const view = look();
    const needed = placeSections(sections, keyOf, heights, view);
    if (!hasBottom && (needed.at(-1)?.bottom ?? 0) <= view.to) return false;
    return needed.every(({ top, first, last }, index) => {
      const drawn = placed[index];
      if (top < view.to && drawn.top >= part.to) return false; // its header is missing
      return first >= drawn.first && last <= drawn.last;
    });
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: each brings new rows
  useLayoutEffect(() => {
    const isOff = measure();
    if (isPainted ? isOff : !isFull()) setSight((old) => ({ ...old, ...look() }));
  }, [sections, sight, isPainted]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: there may be more room, or fewer rows
  useLayoutEffect(() => {
    reached.current = 0;
    if (isPainted || !hasRows) follow();
  }, [sections, height, isPainted]);

  /** At once, so that no empty list is painted. The scroll event brings the rows around. */
  const jump = () => setSight({ ...look(), above: 0, below: 0 });

  return { scroller, body, part, placed, hasRows, hasBottom, follow, jump };
}

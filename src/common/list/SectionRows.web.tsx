/*
 * Draws sections as plain DOM, with spacers standing in for the rows left out. `useSight` supplies
 * the part in sight and each section's place; scrolling calls its `follow`, and the render turns
 * those places into rows and heights. The scroll offset counts from the top of the scroller, but
 * places count from the body, so `body.offsetTop` converts between them.
 */
import { type CSSProperties, type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { flushSync } from 'react-dom';
import type { Key } from './Heights';
import { ListBottom } from './ListBottom';
import type { ListHandle } from './ListProps';
import type { SectionOf } from './placeSections';
import { useSight } from './useSight.web';

interface Props<Row> {
  sections: SectionOf<Row>[];
  keyOf: (row: Row, place: number) => Key;
  drawHeader: (section: number) => ReactNode;
  /** One element. */
  drawRow: (row: Row, place: number, section: number) => ReactNode;
  rowHeight?: number;
  top?: ReactNode;
  bottom?: ReactNode;
  /**
   * Shown when no section has rows; headers may still stand above it.
   */
  empty?: ReactNode;
  onScroll?: (offset: number) => void;
  onEndReached?: () => void;
  ref?: Ref<ListHandle>;
}

/** A browser's long list. Only rows in sight exist, and some more as soon as those are painted. */
export function SectionRows<Row>({
  sections,
  keyOf,
  drawHeader,
  drawRow,
  rowHeight,
  top,
  bottom,
  empty,
  onScroll,
  onEndReached,
  ref,
}: Props<Row>) {
  const sight = useSight(sections, { keyOf, rowHeight, hasTop: !!top, onEndReached });
  const { scroller, body, part, placed } = sight;
  const foot = useRef<HTMLDivElement & { style: { height: string } }>(null);

  // Without a dependency list the handle is renewed on every render, so `scrollToSection` reads
  // the current `placed`.
  useImperativeHandle(ref, () => ({
    scrollToTop() {
      if (scroller.current) scroller.current.scrollTop = 0;
    },
    // With 120 px of `top`, an offset of 120 is not past it, 121 is.
    isPastTop: () => (scroller.current?.scrollTop ?? 0) > (body.current?.offsetTop ?? 0),
    scrollToSection(place) {
      if (!scroller.current || !body.current) return;
      const before = scroller.current.scrollTop;
      scroller.current.scrollTop = body.current.offsetTop + placed[place].top;
      // The browser clamps the offset, so near the end it may not move; then there is nothing new
      // to draw.
      if (scroller.current.scrollTop === before) return;
      // State set in `jump` renders before this returns, so the new position isn't painted with
      // the old rows.
      flushSync(sight.jump);
    },
  }));

  function scroll() {
    const { scrollTop = 0, clientHeight = 0 } = scroller.current ?? {};
    const above = Math.min(scrollTop, body.current?.offsetTop ?? 0);
    // Keeps the scroll range long enough if rows vanish. With 200 px of `top`, 800 in view and an
    // offset of 500, the foot is 1000 high, so the list can still stand at 200. Set directly on
    // the element, it costs no render.
    if (foot.current) foot.current.style.height = `${above + clientHeight}px`;
    sight.follow();
    onScroll?.(scrollTop);
  }

  return (
    <div ref={scroller} style={SCROLLER} onScroll={scroll}>
      {top}
      <div ref={body} style={BODY}>
        {placed.map((place, index) => {
          const { hasHeader, rows } = sections[index];
          // Touching isn't enough: for a part from 1000 to 2000, a section that ends at 1000 is
          // left out. It keeps its full height, so nothing below it moves.
          const isThere = place.top < part.to && place.bottom > part.from;
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: sections have nothing else in common
            <section key={index} style={isThere ? undefined : { height: place.bottom - place.top }}>
              {isThere && hasHeader && <header style={HEADER}>{drawHeader(index)}</header>}
              {isThere && (
                <>
                  <div style={{ height: place.above }} />
                  <div style={COLUMN}>
                    {rows
                      .slice(place.first, place.last)
                      .map((row, i) => drawRow(row, place.first + i, index))}
                  </div>
                  <div style={{ height: place.below }} />
                </>
              )}
            </section>
          );
        })}
      </div>
      {!sight.hasRows && empty}
      {sight.hasBottom && (bottom ?? <ListBottom />)}
      <div ref={foot} style={FOOT} />
    </div>
  );
}

/** As a phone lays rows out: each as wide as the list. */
const COLUMN: CSSProperties = { display: 'flex', flexDirection: 'column' };
/**
 * Being positioned makes this the parent that `offsetTop` and the foot measure from. Scroll
 * anchoring is off, since the browser would shift the offset itself when spacers and rows change
 * places.
 */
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
/** Fewer rows don't pull a filter above them away from the finger: as far as it was scrolled, it stays. */
const FOOT: CSSProperties = { position: 'absolute', top: 0, width: 1 };
/**
 * Sticks only within its own section, so the next one pushes it out.
 */
const HEADER: CSSProperties = { ...COLUMN, position: 'sticky', top: 0, zIndex: 1 };

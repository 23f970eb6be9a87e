/*
 * Tells a downward pull from scrolling and pressing, and reports it. `start` remembers where a
 * touch or mouse press began, `pull` decides on the direction and then passes on distances, and
 * `end` releases. `from` is set while a pull is still possible; `distance` is 0 until it has
 * begun.
 */
import { dropNextClick } from './dropNextClick';

type Tell = (distance: number) => void;
type Point = Pick<Touch, 'clientX' | 'clientY'>;

/** A finger or the mouse pulls an area down from its top; the content comes half as far. */
export function followPull(area: Element, move: Tell, release: Tell) {
  let from: Point | undefined;
  let distance = 0;

  function start(event: Event) {
    from = isAtTop(event.target as Element, area) ? pointOf(event) : undefined;
    distance = 0;
  }

  function pull(event: Event) {
    if (!from) return;
    // The button was let go where no mouseup reached the area, so the pull ends with the next
    // move.
    if (event instanceof MouseEvent && !event.buttons) return end();
    const point = pointOf(event);
    const [right, down] = [point.clientX - from.clientX, point.clientY - from.clientY];
    // Under 6 pixels the direction is still open.
    if (!distance && Math.hypot(right, down) < 6) return;
    if (!distance && down < Math.abs(right)) {
      from = undefined; // scrolls up or sideways
      return;
    }
    if (event.cancelable) event.preventDefault();
    getSelection()?.removeAllRanges();
    // 120 pixels down count as 60. At least 1, so that a pull brought back to its start still
    // counts as begun.
    distance = Math.max(1, down / 2);
    move(distance);
  }

  function end() {
    if (from && distance) {
      dropNextClick();
      release(distance);
    }
    from = undefined;
  }

  const ended = new AbortController();
  const follow = (types: string[], listener: (event: Event) => void) => {
    for (const type of types) {
      // Not passive, or preventDefault in `pull` would be ignored and the browser would scroll
      // too.
      area.addEventListener(type, listener, { passive: false, signal: ended.signal });
    }
  };
  follow(['touchstart', 'mousedown'], start);
  follow(['touchmove', 'mousemove'], pull);
  follow(['touchend', 'touchcancel', 'mouseup'], end);
  return () => ended.abort();
}

const pointOf = (event: Event): Point =>
  event instanceof MouseEvent ? event : (event as TouchEvent).touches[0];

function isAtTop(element: Element | null, area: Element): boolean {
  // Each element from the target up to the area must be unscrolled; one scrolled list in between
  // leaves the gesture to that list.
  if (!element || element.scrollTop > 0) return false;
  return element === area || isAtTop(element.parentElement, area);
}

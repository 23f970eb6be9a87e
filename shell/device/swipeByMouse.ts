import { dropNextClick } from 'rn-host';

/** How far the mouse moves before it is a swipe, and how far one goes that turns a page. */
const START = 6;
const TURN = 50;

const SNAP = 'scroll-snap-type';

/** A mouse swipes what a finger would: pages and strips that scroll sideways, wheels, and a picture that is zoomed. */
export function swipeByMouse() {
  if (!matchMedia('(any-pointer: fine)').matches) return;
  addEventListener('mousedown', (event) => {
    const { button, target, detail } = event;
    const isField = (target as Element).matches('input, textarea');
    if (detail > 1 && !isField) event.preventDefault(); // a second tap selects no text
    const area = button === 0 && scrollerOf(target as HTMLElement);
    if (area) swipe(area, event);
  });
  // A browser would carry off pictures and links, and tell nobody when the mouse is let go.
  addEventListener('dragstart', (event) => event.preventDefault());
}

const isWheel = (element: Element) => getComputedStyle(element).scrollSnapType.startsWith('y');

function scrollerOf(element: HTMLElement | null): HTMLElement | null {
  if (!element || element.matches('input, textarea')) return null;
  const isWider = element.scrollWidth > element.clientWidth;
  const scrolls = isWider && getComputedStyle(element).overflowX === 'auto';
  return scrolls || isWheel(element) ? element : scrollerOf(element.parentElement);
}

function swipe(area: HTMLElement, from: MouseEvent) {
  const { scrollLeft, scrollTop } = area;
  const { scrollSnapType, overflowY } = getComputedStyle(area);
  const over = new AbortController();
  let [right, down] = [0, 0];
  let isSwipe = false;

  function move({ clientX, clientY, buttons }: MouseEvent) {
    if (!buttons) return end();
    right = from.clientX - clientX;
    down = overflowY === 'hidden' ? 0 : from.clientY - clientY;
    isSwipe ||= Math.hypot(right, down) >= START;
    if (!isSwipe) return;
    getSelection()?.removeAllRanges();
    area.style.setProperty(SNAP, 'none');
    area.scroll(scrollLeft + right, scrollTop + down);
  }
  function end() {
    over.abort();
    if (!isSwipe) return;
    dropNextClick();
    if (scrollSnapType.startsWith('x')) {
      const pages = Math.abs(right) < TURN ? 0 : Math.sign(right);
      glide(area, scrollLeft + pages * area.clientWidth, scrollTop);
    } else if (scrollSnapType !== 'none') {
      const row = area.firstElementChild?.getBoundingClientRect().height ?? 1;
      glide(area, scrollLeft, Math.round(area.scrollTop / row) * row);
    }
  }
  addEventListener('mousemove', move, over);
  addEventListener('mouseup', end, over);
}

/** To a page or a row, where it snaps again. `scrollTo` is react-native's own on a ScrollView. */
function glide(area: HTMLElement, to: number, top: number) {
  const left = Math.min(Math.max(to, 0), area.scrollWidth - area.clientWidth);
  const snap = () => area.style.removeProperty(SNAP);
  if (area.scrollLeft === left && area.scrollTop === top) return snap();
  area.scroll({ left, top, behavior: 'smooth' });
  area.addEventListener('scrollend', snap, { once: true });
}

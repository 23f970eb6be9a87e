/** How far the mouse moves before it is a swipe, and how far one goes that turns a page. */
const START = 6;
const TURN = 50;

const SNAP = 'scroll-snap-type';

/** A mouse swipes what a finger would: pages and strips that scroll sideways. */
export function swipeByMouse() {
  if (!matchMedia('(any-pointer: fine)').matches) return;
  addEventListener('mousedown', (event) => {
    const { button, target, clientX, detail } = event;
    const isField = (target as Element).matches('input, textarea');
    if (detail > 1 && !isField) event.preventDefault(); // a second tap selects no text
    const area = button === 0 && scrollerOf(target as HTMLElement);
    if (area) swipe(area, clientX);
  });
}

function scrollerOf(element: HTMLElement | null): HTMLElement | null {
  if (!element || element.matches('input, textarea')) return null;
  const isWider = element.scrollWidth > element.clientWidth;
  const scrolls = isWider && getComputedStyle(element).overflowX === 'auto';
  return scrolls ? element : scrollerOf(element.parentElement);
}

function swipe(area: HTMLElement, from: number) {
  const start = area.scrollLeft;
  const isPaged = getComputedStyle(area).scrollSnapType !== 'none';
  const over = new AbortController();
  let way = 0;

  function move({ clientX, buttons }: MouseEvent) {
    if (!buttons) return end();
    if (!way && Math.abs(from - clientX) < START) return;
    way = from - clientX || 1;
    getSelection()?.removeAllRanges();
    area.style.setProperty(SNAP, 'none');
    area.scrollLeft = start + way;
  }
  function end() {
    over.abort();
    if (!way) return;
    dropNextClick();
    if (!isPaged) return;
    const pages = Math.abs(way) < TURN ? 0 : Math.sign(way);
    area.scroll({ left: start + pages * area.clientWidth, behavior: 'smooth' });
    area.addEventListener('scrollend', () => area.style.removeProperty(SNAP), { once: true });
  }
  addEventListener('mousemove', move, over);
  addEventListener('mouseup', end, over);
}

/** Letting go would press what lies under the mouse. */
function dropNextClick() {
  const drop = (event: Event) => event.stopPropagation();
  addEventListener('click', drop, { capture: true, once: true });
  setTimeout(() => removeEventListener('click', drop, true));
}

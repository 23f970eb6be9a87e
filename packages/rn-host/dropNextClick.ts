/** Letting go of the mouse after a swipe or a pull would press what lies under it. */
export function dropNextClick() {
  const over = new AbortController();
  const drop = (event: Event) => event.stopPropagation();
  addEventListener('click', drop, { capture: true, once: true, signal: over.signal });
  setTimeout(() => over.abort());
}

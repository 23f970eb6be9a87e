import { UIManager } from 'rn-host';

interface Point {
  clientX: number;
  clientY: number;
}
const corner = () => document.body.getBoundingClientRect();

/** Apps count from the corner of their device, which on a wide screen is not the corner of the page. */
export function countFromDevice() {
  for (const name of ['MouseEvent', 'Touch'] as const) {
    if (!(name in globalThis)) continue; // some computers know no touch
    Object.defineProperties(globalThis[name].prototype, {
      pageX: {
        get(this: Point) {
          return this.clientX - corner().x;
        },
      },
      pageY: {
        get(this: Point) {
          return this.clientY - corner().y;
        },
      },
    });
  }

  const measureInWindow = (element: Element, tell: (...rect: number[]) => void) =>
    setTimeout(() => {
      const { x, y, width, height } = element.getBoundingClientRect();
      tell(x - corner().x, y - corner().y, width, height);
    });
  Object.assign(UIManager, { measureInWindow });
}

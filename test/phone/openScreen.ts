/*
 * Takes the part of the native side for React's renderer: it stores the trees that are committed
 * and answers questions about them. Views are cloned rather than changed, and all clones of a view
 * share one `self`, which carries its handle, box and parent. A commit marks its window stale;
 * whoever needs positions first has it laid out, and scheduled work then reports places to the
 * views. Touches and typing go back to React through the handler that it registered.
 */
import { layOut } from './layOut';
import { isModal, isText, type Self, type View } from './View';

export const SIZE = { width: 390, height: 844 };
const INSETS = { top: 47, right: 0, bottom: 34, left: 0 };
type Tell = (handle: unknown, event: string, payload: object) => void;
type Measured = (...numbers: number[]) => void;

/** A phone's screen: it keeps what is drawn, lays it out, and can be touched. */
export function openScreen(later: (work: () => void) => void) {
  const windows = new Map<number, { views: View[]; isStale: boolean }>();
  let tell: Tell = () => {};

  // Lays a window out at most once per commit, however many callers ask. The results go onto
  // `self`, so an older clone that React still holds finds the current box, too.
  function settle(root: number) {
    const window = windows.get(root);
    if (!window?.isStale) return;
    window.isStale = false;
    layOut(window.views, SIZE, (view, parent, box) => {
      Object.assign(view.self, { parent: parent?.self, box, shown: view });
    });
  }

  /** In the window; or in what holds them all, whichever way it is scrolled. */
  function placeOf({ self }: View) {
    // Parents and boxes are known only after the layout. Offsets then add up on the way outwards:
    // x 10 in a parent at x 16 gives 26. A modal's own offset still counts, but nothing beyond it
    // does.
    settle(self.root);
    const { width = 0, height = 0 } = self.box ?? {};
    const place = { x: 0, y: 0, width, height };
    for (let one: Self | undefined = self; one; one = one.parent) {
      place.x += one.box?.x ?? 0;
      place.y += one.box?.y ?? 0;
      if (one.shown && isModal(one.shown)) break;
    }
    return place;
  }

  /** Tells views where they are, as they asked for. */
  function tellPlaces({ self, props, children }: View) {
    // Kept as text to compare by value, since a new layout may bring an equal box in a new object.
    // A safe area provider is told once, other views again whenever their box differs.
    const place = JSON.stringify(self.box);
    if (self.kind === 'RNCSafeAreaProvider') {
      if (!self.heard) tell(self.handle, 'topInsetsChange', { insets: INSETS, frame: self.box });
    } else if (props.onLayout && self.heard !== place) {
      tell(self.handle, 'topLayout', { layout: { ...self.box } });
    }
    self.heard = place;
    children.forEach(tellPlaces);
  }

  // A prop set to null is removed: `{ a: 1, b: 2 }` with `{ a: null }` leaves `{ b: 2 }`. Children
  // start empty unless passed in, because React appends the new ones to the clone afterwards; the
  // copied array keeps that from changing the older view.
  const change = (view: View, props: View['props'] = {}, children: View[] = []): View => {
    const all = Object.entries({ ...view.props, ...props });
    return {
      self: view.self,
      props: Object.fromEntries(all.filter(([, value]) => value !== null)),
      children: [...children],
    };
  };
  const measure = (view: View, done: Measured) => {
    const { x, y, width, height } = placeOf(view);
    done(view.self.box?.x ?? 0, view.self.box?.y ?? 0, width, height, x, y);
  };
  const measureInWindow = (view: View, done: Measured) => {
    const { x, y, width, height } = placeOf(view);
    done(x, y, width, height);
  };
  // Both places are taken in the window, so the views needn't be related: 30 across against 10
  // gives 20.
  const measureLayout = (view: View, other: View, _fail: () => void, done: Measured) => {
    const [one, from] = [placeOf(view), placeOf(other)];
    done(one.x - from.x, one.y - from.y, one.width, one.height);
  };

  const renderer = {
    createNode(_tag: number, kind: string, root: number, props: View['props'], handle: unknown) {
      return { self: { kind, root, handle }, props: { ...props }, children: [] };
    },
    cloneNodeWithNewChildren: (view: View) => change(view),
    cloneNodeWithNewProps: (view: View, props: View['props']) => change(view, props, view.children),
    cloneNodeWithNewChildrenAndProps: (view: View, props: View['props']) => change(view, props),
    createChildSet: (): View[] => [],
    appendChild(view: View, child: View) {
      view.children.push(child);
      return view;
    },
    appendChildToSet: (views: View[], child: View) => void views.push(child),
    completeRoot(root: number, views: View[]) {
      windows.set(root, { views, isStale: true });
      // Views hear of their places only after the commit, as their handlers may set state and so
      // cause another one.
      later(() => {
        settle(root);
        windows.get(root)?.views.forEach(tellPlaces);
      });
    },
    registerEventHandler(handler: Tell) {
      tell = handler;
    },
    measure,
    measureInWindow,
    measureLayout,
    unstable_getCurrentEventPriority: () => 0,
    setIsJSResponder() {},
    setNativeProps() {},
    dispatchCommand() {},
    sendAccessibilityEvent() {},
    configureNextLayoutAnimation() {},
    findShadowNodeByTag_DEPRECATED() {},
  };

  /** What react-native's own elements ask about themselves. */
  const elements = {
    getParentNode: ({ self }: View) => self?.parent?.handle ?? null,
    getChildNodes: () => [],
    isConnected: () => true,
    linkRootNode: (root: number) => ({ self: { root }, props: {}, children: [] }),
    measure,
    measureInWindow,
    measureLayout,
    setNativeProps() {},
  };

  /** All that a person may see, the lowest first. */
  function seen(root: number) {
    settle(root);
    // A view comes before its children, so later entries lie higher. Hiding a view hides
    // everything in it, and a text stands for its whole content, so its parts aren't listed.
    const from = (view: View): View[] => {
      const { display, accessibilityElementsHidden, importantForAccessibility } = view.props;
      const isHidden =
        display === 'none' ||
        accessibilityElementsHidden ||
        importantForAccessibility === 'no-hide-descendants';
      return isHidden ? [] : [view, ...(isText(view) ? [] : view.children.flatMap(from))];
    };
    return (windows.get(root)?.views ?? []).flatMap(from);
  }

  function touch({ self, ...view }: View) {
    const { x, y } = placeOf({ self, ...view });
    // One point inside the corner: a view at 10, 20 is touched at 11, 21.
    const finger = { identifier: 0, pageX: x + 1, pageY: y + 1, timestamp: Date.now() };
    const touches = [finger];
    tell(self.handle, 'topTouchStart', { ...finger, touches, changedTouches: touches });
    // The lifted finger is no longer among the touches, only among those that changed; React needs
    // both to see the press end.
    tell(self.handle, 'topTouchEnd', { ...finger, touches: [], changedTouches: touches });
  }
  const type = ({ self }: View, text: string) =>
    tell(self.handle, 'topChange', { text, eventCount: 1 });

  return { renderer, elements, seen, placeOf, touch, type };
}

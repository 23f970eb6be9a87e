import { createContext } from 'react';

/** How something that is dragged on a page deals with the page's body. */
export interface Scrolling {
  /** Keeps the body where it is, or lets it scroll again. */
  hold: (isHeld: boolean) => void;
  /** Takes it further down, or up. Returns how far it went. */
  by: (points: number) => number;
}
export const PageScroll = createContext<Scrolling>({ hold: () => {}, by: () => 0 });

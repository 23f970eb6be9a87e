import { createContext } from 'react';

/** Lets the page's body scroll, or keeps it where it is while something on it is dragged. */
export const PageScroll = createContext<(enabled: boolean) => void>(() => {});

import type { ReactNode } from 'react';
import { createRoot, type Root } from 'react-dom/client';

const roots = new Set<Root>();

function close(root: Root) {
  roots.delete(root);
  root.unmount();
}

/** Draws a dialog that belongs to no window: it outlives the one that asked. */
export function openApart(draw: (close: () => void) => ReactNode) {
  const root = createRoot(document.createElement('div'));
  roots.add(root);
  root.render(draw(() => close(root)));
}

/** For when the app begins anew. */
export const closeApart = () => roots.forEach(close);

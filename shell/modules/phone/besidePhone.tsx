import type { ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import '../theme';
import './others.css';

const around = document.createElement('div');
around.className = 'others';

/** A place for what others hold: beside the simulated phone or below it, never over what it shows. */
export function besidePhone(name: string) {
  const place = document.createElement('section');
  place.ariaLabel = name;
  around.append(place);
  document.documentElement.append(around);
  return createRoot(place);
}

interface Props {
  /** All that a phone has room for until it is tapped. */
  line: string;
  children: ReactNode;
}
export const Folded = ({ line, children }: Props) => (
  <details>
    <summary>
      <mark>模拟</mark> <span>{line}</span>
    </summary>
    {children}
  </details>
);

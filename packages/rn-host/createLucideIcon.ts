import type { LucideProps } from 'lucide-react-native';
import { createElement } from 'react';
import { unstable_createElement } from 'react-native-web';

interface IconData {
  node: [tag: string, attributes: Record<string, string>][];
}

/**
 * Makes lucide's icons for a browser: one component, whose lines are made once. The package's own, with
 * a component for every line, is a tenth of what it takes to open a page.
 */
export default function createLucideIcon({ node }: IconData) {
  const children = node.map(([tag, attributes]) => createElement(tag, attributes));
  return ({ size = 24, color = 'currentColor', ...props }: LucideProps) =>
    unstable_createElement('svg', {
      viewBox: '0 0 24 24',
      width: size,
      height: size,
      fill: 'none',
      stroke: color,
      strokeWidth: 2,
      strokeLinecap: 'round',
      strokeLinejoin: 'round',
      'aria-hidden': !props['aria-label'] || undefined,
      ...props,
      children,
    });
}

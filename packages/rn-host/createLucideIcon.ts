import type { LucideProps } from 'lucide-react-native';
import { unstable_createElement } from 'react-native-web';

interface IconData {
  node: [tag: string, attributes: Record<string, string>][];
}

function draw([tag, { key, ...attributes }]: IconData['node'][number]) {
  const written = Object.entries(attributes).map(([name, value]) => ` ${name}="${value}"`);
  return `<${tag}${written.join('')}/>`;
}

/**
 * Makes lucide's icons for a browser: one component that hands over its lines as text. The package's
 * own, with a component for every line, is a tenth of what it takes to open a page.
 */
export default function createLucideIcon(data: IconData) {
  const dangerouslySetInnerHTML = { __html: data.node.map(draw).join('') };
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
      dangerouslySetInnerHTML,
    });
}

/*
 * Builds the option of a two-column Sankey chart from nodes and links. Links name their ends by
 * node id, so the labels and the tooltip both look the shown name up through nameOf.
 */
import type { ChartOption } from '../../common/chart/draw';
import type { Flow } from '../MovementApi';

/** Where students went from, at the left, and to, at the right. */
export function flowOption({ nodes = [], links = [] }: Flow): ChartOption {
  // An id that no node has is shown as it is, so a label is not left blank.
  const nameOf = (id: unknown) => nodes.find((one) => one.id === id)?.name ?? String(id);
  return {
    tooltip: {
      trigger: 'item',
      triggerOn: 'mousemove',
      confine: true,
      formatter: (item) => {
        // The tooltip may be given one item or an array of them; wrapping and flattening takes the
        // first in both cases.
        const { name, value, data } = [item].flat()[0];
        const { source, target } = data as { source?: string; target?: string };
        // Only a link has a source: it reads "from → to", while a node shows its own name.
        const title = source ? `${nameOf(source)} → ${nameOf(target)}` : nameOf(name);
        return `${title}：${value}`;
      },
    },
    series: {
      type: 'sankey',
      left: 0,
      right: 0,
      draggable: false,
      data: nodes,
      links,
      emphasis: { focus: 'adjacency' },
      levels: (['insideLeft', 'insideRight'] as const).map((position, depth) => ({
        depth,
        label: {
          fontSize: 12,
          position,
          distance: 24, // clear of the bar
          width: 120,
          overflow: 'truncate',
          formatter: ({ name }) => nameOf(name),
        },
        itemStyle: { color: depth ? '#b3cde3' : '#fbb4ae' },
        lineStyle: { color: 'source', opacity: 0.6 },
      })),
      lineStyle: { curveness: 0 },
    },
  };
}

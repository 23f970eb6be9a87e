import type { EChartsType } from 'echarts/core';

let touched: EChartsType | undefined;
let scrolls = false;

const putAway = (chart?: EChartsType) => {
  if (chart && !chart.isDisposed()) chart.getZr().trigger('globalout', {}); // as if a mouse left it
};

/**
 * A finger leaves the marker of a value behind, to be read. Here it goes where that wasn't meant: when
 * the page scrolled under the finger, and when another chart is touched.
 */
export const markerTouches = (chart?: EChartsType) => ({
  onTouchStart() {
    if (chart !== touched) putAway(touched);
    touched = chart;
    scrolls = false;
  },
  onPointerCancel() {
    scrolls = true; // a browser goes on telling where the finger is
  },
  onTouchEnd() {
    if (scrolls) putAway(chart);
  },
  onTouchCancel: () => putAway(chart),
});

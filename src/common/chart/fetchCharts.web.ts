/**
 * What draws charts is larger than the first screen. A page with charts calls this before its data is
 * there, or they come after the rest.
 */
export const fetchCharts = () => {
  import('./drawWeb').catch(() => {}); // fetched again by the first chart
};

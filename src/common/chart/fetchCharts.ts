/** On phones, charts are there from the start. */
export const fetchCharts = () => {};

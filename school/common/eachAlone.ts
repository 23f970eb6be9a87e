/** Does what comes about by itself: one that fails is logged, and holds up no other. */
export function eachAlone<Row>(rows: Row[], act: (row: Row) => void) {
  for (const row of rows) {
    try {
      act(row);
    } catch (error) {
      console.error(error);
    }
  }
}

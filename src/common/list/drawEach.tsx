import type { ReactNode } from 'react';
import { Drawn, RowGuard } from './RowGuard';

/**
 * The rows of a reply outside of a `List`: one that can't be drawn leaves its place empty, here too.
 * What a row reads of its record it reads in `draw`.
 */
export const drawEach = <Row,>(rows: Row[], draw: (row: Row, place: number) => ReactNode) =>
  rows.map((row, place) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: an id may be missing; a row that keeps something gets a key in `draw`
    <RowGuard key={place} item={row}>
      <Drawn by={() => draw(row, place)} />
    </RowGuard>
  ));

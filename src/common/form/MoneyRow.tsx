import type { ComponentProps } from 'react';
import { MOST_YUAN } from '../CommonUtils/numberInput';
import { NumberRow } from './NumberRow';

/** A row of a form that takes a sum in yuan. */
export const MoneyRow = (row: Omit<ComponentProps<typeof NumberRow>, 'places' | 'max'>) => (
  <NumberRow places={2} max={MOST_YUAN} {...row} />
);

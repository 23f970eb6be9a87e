import { mapValues } from 'es-toolkit';
import { useState } from 'react';
import type { Asks, Parts } from './parts';

/** What has come of a first load so far: a slow request holds up no other. */
export function useArrived<Query, Of extends Asks<Query>>(asks: Of) {
  const [arrived, setArrived] = useState<Parts<Of>>();
  const arrive = (name: string, data: unknown) =>
    setArrived((before) => ({
      ...(before ?? (mapValues(asks, () => ({})) as Parts<Of>)),
      [name]: { data },
    }));
  return { arrived, arrive };
}

import type { ComponentProps } from 'react';
import type { ReadOnly } from '../../app/api';
import { Fixed } from './Fixed';
import { Loaded } from './Loaded';

/** `Loaded` around settings, which some may only read. */
export const LoadedSettings = <Data extends object>(
  loaded: ComponentProps<typeof Loaded<Data>>,
) => (
  <Fixed value={!!(loaded.data as ReadOnly | undefined)?.read_only}>
    <Loaded {...loaded} />
  </Fixed>
);

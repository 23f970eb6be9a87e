import { createContext, use } from 'react';
import type { Group } from '../../app/api';

/** The groups of the list that a header stands in. */
export const Months = createContext<Group<unknown>[]>([]);

/** For the header of a month list: all that the server says of its month, such as a total. */
export const useMonth = <Month extends object>(title: string) =>
  use(Months).find(({ period_str }) => period_str === title) as Month | undefined;

import { createContext } from 'react';

/**
 * Whether the user may only read what `Loaded` shows: its fields, switches and choices tell how it is,
 * and nothing adds, removes or moves its rows.
 */
export const Fixed = createContext(false);

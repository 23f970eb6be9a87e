import { createContext } from 'react';

/**
 * Whether the settings around may only be read: their fields, switches and choices tell how it is, and
 * nothing adds, removes or moves their rows.
 */
export const Fixed = createContext(false);

import { createContext } from 'react';

/** How far from the top of the list the refresh badge sits. */
export const RefreshOffsetContext = createContext(8);

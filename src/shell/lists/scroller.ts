import { type ComponentType, createContext } from 'react';
import type { ScrollViewProps } from 'react-native';

/** The scroll view of `PagedList`. A sheet provides one that also drags the sheet. */
export const ScrollerContext = createContext<ComponentType<ScrollViewProps> | undefined>(undefined);

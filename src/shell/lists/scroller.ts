import { type ComponentType, createContext } from 'react';
import type { ScrollViewProps } from 'react-native';

/** What lists scroll in. A sheet puts a scroll view here that moves the sheet as well. */
export const ScrollerContext = createContext<ComponentType<ScrollViewProps> | undefined>(undefined);

import type { ViewStyle } from 'react-native';

/** Phones draw their scrollbars over the content. */
export const scrollbarRoom: ViewStyle | undefined = undefined;

import type { ViewStyle } from 'react-native';

/** The style of a tab that isn't shown. On phones the navigator takes it off the screen by itself. */
export const undrawn: ViewStyle | undefined = undefined;

import type { TextStyle, ViewStyle } from 'react-native';

/** Every video of the app is shown behind a picture of this shape. */
export const videoThumbnailStyle = { borderRadius: 12, overflow: 'hidden', aspectRatio: 16 / 9 } satisfies ViewStyle;

export const videoTitleStyles = {
  regular: { fontSize: 16, lineHeight: 21, fontWeight: '700', letterSpacing: -0.2 },
  compact: { fontSize: 13, lineHeight: 18, fontWeight: '700', letterSpacing: -0.18 },
  detail: { fontSize: 19, lineHeight: 25, fontWeight: '700', letterSpacing: -0.25 },
} satisfies Record<string, TextStyle>;

/** Behind the labels on a thumbnail. */
export const LABEL_BACKGROUND = 'rgba(0, 0, 0, 0.76)';
export const LIVE_BACKGROUND = '#D92340';
/** Behind a thumbnail that hasn't loaded. */
export const COVER_BACKGROUND = '#202027';

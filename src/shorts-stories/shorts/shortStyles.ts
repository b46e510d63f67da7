export const BACKGROUND = '#08080B';
export const SELECTED = '#C2A5FF';
export const MUTED_TEXT = '#D9D9E0';
/** Behind buttons and cards, dark enough for white text over any picture. */
export const GLASS = 'rgba(24, 24, 30, 0.62)';
export const GLASS_BORDER = 'rgba(255, 255, 255, 0.22)';

/** Keeps a text readable over a bright video. */
export const textShadow = { textShadowColor: 'rgba(0, 0, 0, 0.6)', textShadowRadius: 4 } as const;

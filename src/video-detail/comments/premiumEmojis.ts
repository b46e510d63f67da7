/** The drawn emojis that every user may put in a comment. Comments store the `id`; `color` is that of the glow. */
export const PREMIUM_EMOJIS = [
  { id: 'vesk-fire', glyph: '🔥', color: '#FF763B', title: 'Fuego' },
  { id: 'vesk-love', glyph: '💜', color: '#AF69FF', title: 'Amor' },
  { id: 'vesk-star', glyph: '🌟', color: '#FFC940', title: 'Estrella' },
  { id: 'vesk-party', glyph: '🎉', color: '#25CBDE', title: 'Fiesta' },
] as const;

export type PremiumEmojiId = (typeof PREMIUM_EMOJIS)[number]['id'];

export function premiumEmoji(id: unknown) {
  return PREMIUM_EMOJIS.find((emoji) => emoji.id === id);
}

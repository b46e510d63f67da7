import type { Picture } from '../clip.ts';
import { type Looks, portrait } from './portrait.ts';

const PEOPLE: Readonly<Record<string, Looks>> = {
  nia: { backdrop: ['#ff9ac6', '#7b3cff'], skin: '#c98a62', hair: '#2b1a33', cut: 'curls', shirt: '#ffd34d', accent: '#6d28ff', extra: 'headphones', mood: 'grin' },
  teo: { backdrop: ['#7fe3ff', '#2c6bff'], skin: '#f2c09a', hair: '#5a3320', cut: 'cap', shirt: '#1f2a5e', accent: '#ff5d5d', extra: 'headset', mood: 'smirk' },
  lola: { backdrop: ['#ffd98a', '#ff6b6b'], skin: '#f6cfae', hair: '#c8452f', cut: 'waves', shirt: '#2c9c8a', accent: '#ffffff', extra: 'freckles' },
  iker: { backdrop: ['#c4b2ff', '#4a2bd6'], skin: '#e0a67c', hair: '#1d1a2b', cut: 'short', shirt: '#111428', accent: '#2de2e6', extra: 'glasses' },
  maya: { backdrop: ['#a6f5c5', '#1b9aa8'], skin: '#8a5a3c', hair: '#1a1220', cut: 'braids', shirt: '#ff7a59', accent: '#ffd34d', extra: 'earrings', mood: 'grin' },
  bruno: { backdrop: ['#ffc19a', '#c73a7a'], skin: '#d99a70', hair: '#33201a', cut: 'beanie', shirt: '#3b2f66', accent: '#ff9d3c', extra: 'beard' },
  vera: { backdrop: ['#b8f0ff', '#7a5cff'], skin: '#f5d0b5', hair: '#2a2f7a', cut: 'bob', shirt: '#ff8fc4', accent: '#ffffff', extra: 'earrings', mood: 'smirk' },
  dario: { backdrop: ['#fff0a0', '#3fb27f'], skin: '#a66d47', hair: '#f04f8a', cut: 'mohawk', shirt: '#20203a', accent: '#ffd34d', mood: 'grin' },
  sol: { backdrop: ['#ffe39a', '#ff8a3d'], skin: '#edb88e', hair: '#6b3f22', cut: 'bun', shirt: '#5b3cc4', accent: '#ffd34d', extra: 'glasses' },
  alex: { backdrop: ['#d9c7ff', '#6d28ff'], skin: '#e8b48c', hair: '#3a2618', cut: 'long', shirt: '#ffffff', accent: '#6d28ff', extra: 'headphones' },
};

export const AVATARS: readonly Picture[] = Object.entries(PEOPLE).map(([name, looks]) => ({
  name: `avatar-${name}`,
  width: 400,
  height: 400,
  draw: (ctx) => portrait(ctx, looks),
}));

import { expect, test } from 'vitest';
import { formatActivityTime, getActivityMessage } from './activityTexts';

test.each([
  [{ type: 'comment', text: 'Follow {{value0}} $&' }, 'comentó: "Follow {{value0}} $&"'],
  [{ type: 'reply', text: '' }, 'respondió a tu comentario.'],
  [{ type: 'mention', text: { toString: 1 } }, 'te mencionó en un comentario.'],
  [{ type: 'new_video', text: 'Settings' }, 'publicó un video nuevo. Settings'],
  [{ type: 'like', text: 'Hola' }, 'le dio Me gusta a tu publicación.'],
  [{ type: 'constructor' }, 'interactuó contigo.'],
])('%j reads %s', (notice, message) => expect(getActivityMessage(notice)).toBe(message));

const NOW = new Date(2026, 2, 20, 12).getTime();

test.each([
  [-500, 'Ahora'],
  [59, 'Ahora'],
  [60, '1 min'],
  [3599, '59 min'],
  [3600, '1 h'],
  [86_399, '23 h'],
  [86_400, '1 d'],
  [604_799, '6 d'],
  [604_800, '13/3/2026'],
])('%d s ago reads %s', (seconds, text) => expect(formatActivityTime(NOW - seconds * 1000, NOW)).toBe(text));

test.each([undefined, 'soon'])('%s has no age', (time) => expect(formatActivityTime(time)).toBe(''));

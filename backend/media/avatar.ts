import { createHash } from 'node:crypto';
import { escapeHtml } from '../pages/html.ts';

/** A picture for people without one: the first letter of the name, on a colour that stays with the name. */
export function drawnAvatar(name: string): string {
  const [initial = '?'] = name.trim().toLocaleUpperCase('es');
  const hue = createHash('sha256').update(name.trim().toLowerCase()).digest().readUInt16BE() % 360;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256" viewBox="0 0 256 256">
  <defs>
    <linearGradient id="ground" x2="1" y2="1">
      <stop stop-color="hsl(${hue}, 62%, 52%)"/>
      <stop offset="1" stop-color="hsl(${(hue + 40) % 360}, 62%, 36%)"/>
    </linearGradient>
  </defs>
  <rect width="256" height="256" fill="url(#ground)"/>
  <text x="128" y="132" fill="#fff" font-family="system-ui, sans-serif" font-size="124" font-weight="600" text-anchor="middle" dominant-baseline="central">${escapeHtml(initial)}</text>
</svg>`;
}

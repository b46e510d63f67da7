import { createHash } from 'node:crypto';

const SHIELD = 'M32 3 57 11v20c0 15-11 25-25 30C18 56 7 46 7 31V11Z';
const PATTERNS = [
  'M17 0h10v64H17zM37 0h10v64H37z',
  'M0 8 8 0l56 52-10 12z',
  'M32 0h32v32H0v32h32z',
  'M0 18 32 36l32-18v14L32 50 0 32z',
];

/** An invented club's crest as SVG, the same for the same name. */
export function drawnCrest(name: string): string {
  const [first = 0, second = 0] = createHash('sha256').update(name).digest();
  const hue = Math.round((first / 256) * 360);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="128" height="128" viewBox="0 0 64 64">
<clipPath id="shield"><path d="${SHIELD}"/></clipPath>
<path d="${SHIELD}" fill="hsl(${hue}, 68%, 42%)"/>
<path d="${PATTERNS[second % PATTERNS.length]}" fill="#fff" opacity=".9" clip-path="url(#shield)"/>
<path d="${SHIELD}" fill="none" stroke="#e8c15a" stroke-width="3" stroke-linejoin="round"/>
<circle cx="32" cy="30" r="10" fill="hsl(${hue}, 60%, 20%)" stroke="#e8c15a" stroke-width="1.5"/>
<path d="m32 23 2 5h5l-4 3 1.5 5-4.5-3-4.5 3 1.5-5-4-3h5z" fill="#e8c15a"/>
</svg>`;
}

import type { ReactElement } from 'react';
import { Circle, Ellipse, G, Path } from 'react-native-svg';
import type { PremiumEmojiId } from './premiumEmojis';

/** Offsets and colours, from the top left corner of a shape to its bottom right one. */
// biome-ignore format: it reads as a table
export const GRADIENTS = {
  fire:   [[0, '#FFF1A1'], [0.32, '#FFAD35'], [0.7, '#FF542D'], [1, '#CC1A6C']],
  heart:  [[0, '#FBD3FF'], [0.25, '#F180D1'], [0.6, '#A150E7'], [1, '#5821B8']],
  gold:   [[0, '#FFF8B6'], [0.35, '#FFD760'], [0.75, '#FF993A'], [1, '#D15F28']],
  ribbon: [[0, '#A3FFF2'], [0.35, '#27D7EB'], [0.7, '#8D72FA'], [1, '#E06CDE']],
} as const;

type Paint = (gradient: keyof typeof GRADIENTS) => string;

function Sparkle({ x, y, r, color }: { x: number; y: number; r: number; color: string }) {
  const bend = `Q${x} ${y}`;
  const outline = `M${x} ${y - r} ${bend} ${x + r} ${y} ${bend} ${x} ${y + r} ${bend} ${x - r} ${y} ${bend} ${x} ${y - r}Z`;
  return <Path d={outline} fill={color} />;
}

function Stroke({ d, color, width, opacity }: { d: string; color: string; width: number; opacity?: number }) {
  return <Path d={d} fill="none" stroke={color} strokeWidth={width} strokeLinecap="round" opacity={opacity} />;
}

/** Each emoji on a canvas of 96 by 96. */
export const SHAPES: Record<PremiumEmojiId, (paint: Paint) => ReactElement> = {
  'vesk-fire': (paint) => (
    <G>
      <Path
        d="M48 7C61 16 65 28 62 40C67 38 70 34 71 30C78 39 80 49 78 58C75 74 63 83 48 83C31 83 18 72 18 56C18 43 27 36 35 29C42 23 48 17 48 7Z"
        fill={paint('fire')}
      />
      <Path d="M49 46C51 55 62 59 62 69C62 77 56 82 48 82C40 82 35 77 35 70C35 60 47 57 49 46Z" fill="#FFE690" />
      <Stroke d="M34 41C29 46 26 51 26 57" color="#FFF5CF" width={4} opacity={0.8} />
      <Sparkle x={77} y={17} r={8} color="#FFEEC5" />
    </G>
  ),
  'vesk-love': (paint) => (
    <G>
      <Path
        d="M48 81C35 72 12 57 12 37C12 24 21 17 31 17C39 17 45 21 48 28C51 21 57 17 65 17C75 17 84 24 84 37C84 57 61 72 48 81Z"
        fill={paint('heart')}
      />
      <Path
        d="M48 81C56 64 56 44 48 28C51 21 57 17 65 17C75 17 84 24 84 37C84 57 61 72 48 81Z"
        fill="#662DBC"
        opacity={0.25}
      />
      <Stroke d="M21 38C21 31 25 26 32 26" color="#FFFFFF" width={5} opacity={0.67} />
      <Sparkle x={80} y={72} r={9} color="#C6ABFF" />
      <Circle cx={10} cy={60} r={3} fill="#F8A2D6" />
    </G>
  ),
  'vesk-star': (paint) => (
    <G>
      <Path d="M48 9L60 34L87 37L67 56L72 82L48 69L24 82L29 56L9 37L36 34Z" fill={paint('gold')} />
      <Path d="M48 9L48 49L9 37L36 34Z" fill="#FFF4AF" opacity={0.75} />
      <Path d="M48 49L87 37L67 56L72 82Z" fill="#C46B2E" opacity={0.26} />
      <Path d="M48 49L48 69L24 82L29 56Z" fill="#FFB44B" opacity={0.36} />
      <Stroke d="M49 19L56 34" color="#FFFFFF" width={3} opacity={0.7} />
      <Sparkle x={79} y={16} r={9} color="#AA9CF7" />
    </G>
  ),
  'vesk-party': (paint) => (
    <G>
      <Path d="M18.4 32.6L53.6 55.4L12 84Z" fill={paint('gold')} />
      <Path d="M41 47L53.6 55.4L12 84Z" fill="#E7774A" opacity={0.5} />
      <Ellipse cx={36} cy={44} rx={21} ry={8} fill="#945AF1" transform="rotate(33 36 44)" />
      <Stroke d="M35 42C52 34 38 23 50 19C56 17 59 15 58 10" color={paint('ribbon')} width={8} />
      <Stroke d="M44 49C56 38 62 50 69 41C73 35 76 33 84 35" color={paint('heart')} width={6} />
      <Stroke d="M27 12L30 20" color="#3ADDE3" width={5} />
      <Stroke d="M61 68L68 74" color="#3ADDE3" width={5} />
      <Circle cx={76} cy={18} r={4} fill="#FCC965" />
      <Circle cx={12} cy={24} r={3} fill="#B982F5" />
      <Sparkle x={81} y={57} r={9} color="#FFDE86" />
    </G>
  ),
};

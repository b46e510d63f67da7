import Svg, { Path, Rect } from 'react-native-svg';
import { VESK_PRIMARY } from '../theme/palettes';

/** The sign of shorts: a leaning tile with a play triangle. */
export function ShortsIcon({ size = 24, color = VESK_PRIMARY }: { size?: number; color?: string }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-hidden>
      <Rect
        x={5.5}
        y={2.8}
        width={13}
        height={18.4}
        rx={4.6}
        transform="rotate(14 12 12)"
        stroke={color}
        strokeWidth={1.7}
        strokeLinejoin="round"
      />
      <Path d="M10 8.9v6.2a.5.5 0 0 0 .77.42l4.8-3.1a.5.5 0 0 0 0-.84l-4.8-3.1a.5.5 0 0 0-.77.42Z" fill={color} />
    </Svg>
  );
}

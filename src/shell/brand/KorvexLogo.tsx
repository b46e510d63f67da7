import { memo, useId } from 'react';
import Svg, { ClipPath, Defs, G, LinearGradient, Path, RadialGradient, Rect, Stop } from 'react-native-svg';
import {
  BRAND_BAR_PATH,
  BRAND_CHEVRON_PATH,
  BRAND_FRAME_PATH,
  BRAND_FRAME_STOPS,
  BRAND_LEFT_RIBBON_PATH,
  BRAND_LEFT_STOPS,
  BRAND_MARK_BOX,
  BRAND_RIGHT_RIBBON_PATH,
  BRAND_RIGHT_STOPS,
  type GradientStop,
} from './brandData';

interface KorvexLogoProps {
  /** Width in points. */
  size?: number;
  /** Draws the whole logo in this one colour. */
  color?: string;
  /** Keeps the padding around the mark, which makes it square. */
  square?: boolean;
  variant?: 'tile' | 'mark';
  hideChevron?: boolean;
  /** Fills the inside of the frame. */
  interiorColor?: string;
}

const SURFACE_STOPS: readonly GradientStop[] = [
  { offset: '0%', color: '#1B1926' },
  { offset: '55%', color: '#0C0C14' },
  { offset: '100%', color: '#06060B' },
];
const FRAME_OUTLINE = BRAND_FRAME_PATH.slice(0, BRAND_FRAME_PATH.indexOf('Z') + 1);
const { x, y, width, height } = BRAND_MARK_BOX;

function stops(list: readonly GradientStop[]) {
  return list.map(({ offset, color }) => <Stop key={offset} offset={offset} stopColor={color} />);
}

export const KorvexLogo = memo(function KorvexLogo(props: KorvexLogoProps) {
  const { size = 96, color, square = false, variant = 'tile', hideChevron = false, interiorColor } = props;
  // Gradients are found by id across the whole page: every logo needs its own.
  const id = `vesk-${useId().replace(/[^a-z0-9]/gi, '')}`;
  const tile = !color && variant === 'tile';
  const boxed = tile || square;
  return (
    <Svg
      width={size}
      height={boxed ? size : (size * height) / width}
      viewBox={boxed ? '0 0 1024 1024' : `${x} ${y} ${width} ${height}`}
      fill="none"
      role="img"
      accessibilityRole="image"
      aria-label="Korvex"
    >
      {!color && <PaintServers id={id} />}
      {tile && (
        <Rect
          x={1}
          y={1}
          width={1022}
          height={1022}
          rx={225}
          fill={`url(#${id}-surface)`}
          stroke="#282437"
          strokeWidth={2}
        />
      )}
      {interiorColor && <Path d={FRAME_OUTLINE} fill={interiorColor} />}
      <Path d={BRAND_FRAME_PATH} fillRule="evenodd" fill={color ?? `url(#${id}-frame)`} />
      {!color && (
        <G clipPath={`url(#${id}-ring)`}>
          <Path d={BRAND_LEFT_RIBBON_PATH} fill={`url(#${id}-left)`} />
          <Path d={BRAND_RIGHT_RIBBON_PATH} fill={`url(#${id}-right)`} />
        </G>
      )}
      <Path d={BRAND_BAR_PATH} fill={color ?? '#FFFFFF'} />
      {!hideChevron && (
        <Path
          d={BRAND_CHEVRON_PATH}
          stroke={color ?? '#FFFFFF'}
          strokeWidth={55}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      )}
    </Svg>
  );
});

function PaintServers({ id }: { id: string }) {
  const across = { gradientUnits: 'userSpaceOnUse' } as const;
  return (
    <Defs>
      <RadialGradient id={`${id}-surface`} cx="35%" cy="0%" rx="100%" ry="100%">
        {stops(SURFACE_STOPS)}
      </RadialGradient>
      <LinearGradient id={`${id}-frame`} {...across} x1={194} y1={513} x2={839} y2={513}>
        {stops(BRAND_FRAME_STOPS)}
      </LinearGradient>
      <LinearGradient id={`${id}-left`} {...across} x1={250} y1={280} x2={250} y2={724}>
        {stops(BRAND_LEFT_STOPS)}
      </LinearGradient>
      <LinearGradient id={`${id}-right`} {...across} x1={760} y1={350} x2={810} y2={735}>
        {stops(BRAND_RIGHT_STOPS)}
      </LinearGradient>
      <ClipPath id={`${id}-ring`}>
        <Path d={BRAND_FRAME_PATH} clipRule="evenodd" />
      </ClipPath>
    </Defs>
  );
}

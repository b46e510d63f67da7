/*
 * Draws the verification badge and decides whether a user has one at the moment. The seal's path
 * is computed once, when the module loads, and each badge scales it through the `viewBox`.
 * `AccountVerificationBadge` asks `useVerificationBadge`, which reads the clock through a timer,
 * and then picks the permanent or the temporary label.
 */
import { memo, useEffect, useReducer } from 'react';
import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { hasVerification, isPermanentlyVerified, type Verifiable, verificationExpiry } from '@/records/verification';
import { ON_FILL } from '@/shell/theme/palettes';

const SEAL_BLUE = '#1DA1F2';
/**
 * The largest signed 32-bit number. `setTimeout` doesn't keep to a longer delay, but fires almost
 * at once.
 */
const LONGEST_TIMER_MS = 2_147_483_647;

/** A circle with twelve scallops: curves between the midpoints of 24 points that lie on two radii in turn. */
const SEAL = (() => {
  // Steps of 15 degrees, starting at the top: index 0 lies at −90° on the radius 12, at (12, 0),
  // and index 1 at −75° on the radius 10.2.
  const point = (index: number) => {
    const angle = ((index * 15 - 90) * Math.PI) / 180;
    const radius = index % 2 === 0 ? 12 : 10.2;
    return { x: 12 + radius * Math.cos(angle), y: 12 + radius * Math.sin(angle) };
  };
  const at = (x: number, y: number) => `${x.toFixed(3)} ${y.toFixed(3)}`;
  // Index 23 needs no wrapping: point 24 lies a full turn on, with an even index, and so equals
  // point 0.
  const midpointAfter = (index: number) => {
    const [from, to] = [point(index), point(index + 1)] as const;
    return at((from.x + to.x) / 2, (from.y + to.y) / 2);
  };
  // Each point only pulls its curve and isn't touched by it. Neighbouring curves meet at a
  // midpoint in the same direction, which leaves no corner.
  const curves = Array.from(
    { length: 24 },
    (_, index) => `Q${at(point(index).x, point(index).y)} ${midpointAfter(index)}`,
  );
  // Starts where the last curve ends, so `Z` has no gap to draw across.
  return `M${midpointAfter(23)}${curves.join('')}Z`;
})();

export const VerifiedBadge = memo(function VerifiedBadge({
  size = 18,
  temporary = false,
}: {
  size?: number;
  temporary?: boolean;
}) {
  useUiLanguage();
  return (
    <View
      accessible
      role="img"
      aria-label={uiText(temporary ? 'Insignia temporal por invitaciones' : 'Cuenta verificada')}
      style={{ width: size, height: size, flexShrink: 0 }}
    >
      <Svg width={size} height={size} viewBox="0 0 24 24">
        <Path d={SEAL} fill={SEAL_BLUE} />
        <Path
          d="M7.3 12.1L10.6 15.3L16.8 8.5"
          fill="none"
          stroke={ON_FILL}
          strokeWidth={2.7}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      </Svg>
    </View>
  );
});

/** Whether the user has a badge now. The component renders again just after a temporary one has ended. */
export function useVerificationBadge(user: Verifiable): boolean {
  const expiry = verificationExpiry(user);
  const [, renderAgain] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    const remaining = expiry - Date.now();
    // Written as a negation so that `NaN` stops here too.
    if (!(remaining > 0)) return;
    // The extra 50 ms put the new render after the expiry, not on its edge.
    const timer = setTimeout(renderAgain, Math.min(remaining + 50, LONGEST_TIMER_MS));
    return () => clearTimeout(timer);
  }, [expiry]);
  return hasVerification(user);
}

/** The badge that this user has, if any. */
export function AccountVerificationBadge({ user, size = 18 }: { user: Verifiable; size?: number }) {
  return useVerificationBadge(user) ? <VerifiedBadge size={size} temporary={!isPermanentlyVerified(user)} /> : null;
}

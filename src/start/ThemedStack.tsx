import { Stack, useRootNavigationState } from 'expo-router';
import { memo, useEffect } from 'react';
import { usePageStatusBar } from '@/platform/window/LightStatusBar';
import { AdaptiveScreen } from '@/shell/layout/AdaptiveScreen';
import { type Palette, STAGE } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { withOneSetOfTabs } from './withOneSetOfTabs';
import { withoutPassedSteps } from './withoutPassedSteps';
import { type RouterOverride, withoutRepeatedPush } from './withoutRepeatedPush';

const stackRules: RouterOverride = (original) => {
  const router = { ...original, ...withOneSetOfTabs(original) };
  return withoutRepeatedPush({ ...router, ...withoutPassedSteps(router) });
};

/** The page beneath them stays visible. */
const SEE_THROUGH = ['video/videoDetailV2', 'content/watch'];

/** The pages that are black in both themes. They begin so, while their code is still on its way. */
const BLACK = /^(stories|shorts)\/|^camara$|^video-/;

function backgroundOf(name: string, { background }: Palette): string {
  if (SEE_THROUGH.includes(name)) return 'transparent';
  return BLACK.test(name) ? STAGE : background;
}

/**
 * iOS presents a transparent page as a modal. Pages opened from it must be modals too, or they would appear beneath it.
 */
function presentationOf({ key, name }: Page, pages: readonly Page[]) {
  // This one stays inside the stack's window, because the external player has to float above it.
  if (name === 'content/watch') return 'containedTransparentModal';
  if (SEE_THROUGH.includes(name)) return 'transparentModal';
  const place = pages.findIndex((page) => page.key === key);
  const below = pages.slice(0, place);
  return below.some((page) => SEE_THROUGH.includes(page.name)) ? 'fullScreenModal' : 'card';
}

interface Page {
  key?: string;
  name: string;
}

/** Memoised: the root layout renders at every step of the start, and the stack goes through all routes when it does. */
export const ThemedStack = memo(function ThemedStack({ onMounted }: { onMounted: (isMounted: true) => void }) {
  useEffect(() => onMounted(true), [onMounted]);
  const { theme, isDark } = useTheme();
  const statusBar = usePageStatusBar(isDark);
  const pages = useRootNavigationState()?.routes[0]?.state?.routes ?? [];
  return (
    <Stack
      UNSTABLE_router={stackRules}
      screenOptions={({ route }) => ({
        headerShown: false,
        animation: route.name === 'shorts/[id]' ? 'fade' : 'none',
        gestureEnabled: false,
        presentation: presentationOf(route, pages),
        contentStyle: { backgroundColor: backgroundOf(route.name, theme) },
        ...statusBar,
      })}
      screenLayout={({ route, children: screen }) => <AdaptiveScreen route={route.name}>{screen}</AdaptiveScreen>}
    >
      <Stack.Screen name="(tabs)" />
      <Stack.Screen name="interests/index" />
      <Stack.Screen name="search/index" />
      <Stack.Screen name="video/[id]" />
      <Stack.Screen name="video/videoDetailV2" />
      <Stack.Screen name="post/[id]" />
      <Stack.Screen name="user/[uid]" />
      <Stack.Screen name="content/watch" />
    </Stack>
  );
});

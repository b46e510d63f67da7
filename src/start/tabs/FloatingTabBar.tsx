import type { BottomTabBarProps } from 'expo-router/js-tabs';
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { belowTabBar, FLOATING_TAB_HEIGHT, FLOATING_TAB_TOP } from '@/shell/layout/tabBarMetrics';
import { useAppLayout } from '@/shell/layout/useAppLayout';
import { useTheme } from '@/shell/theme/useTheme';
import { ActivityTab } from './ActivityTab';
import { CameraButton } from './CameraButton';
import { TabBarSurface } from './TabBarSurface';
import { TabButton, type TabIcon } from './TabButton';
import { useEntrance } from './useEntrance';

const LEFT_TABS: readonly Tab[] = [
  { route: 'index', icon: 'home', label: 'Inicio' },
  { route: 'community', icon: 'users', label: 'Comunidad' },
];
const RIGHT_TABS: readonly Tab[] = [
  { route: 'activity', icon: 'bell', label: 'Actividad' },
  { route: 'profile', icon: 'user', label: 'Perfil' },
];

interface Tab {
  route: string;
  icon: TabIcon;
  label: string;
}

const COLORS = {
  light: { surface: '#FAF9FC', icon: '#292730' },
  dark: { surface: '#252031', icon: '#F2EEF8' },
};

export function FloatingTabBar({ state, emitter, navigateToTab }: BottomTabBarProps) {
  useUiLanguage();
  const { resolvedMode, isDark } = useTheme();
  const { tablet } = useAppLayout();
  const insets = useSafeAreaInsets();
  const entrance = useEntrance();

  const colors = COLORS[resolvedMode];
  const current = state.routes[state.index]?.name;

  const open = (name: string) => {
    const route = state.routes.find((candidate) => candidate.name === name);
    if (!route) return;
    const event = emitter.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
    if (!event.defaultPrevented && name !== current) navigateToTab(route.key);
  };

  const button = ({ route, icon, label }: Tab) => {
    const props = {
      icon,
      label: uiText(label),
      color: colors.icon,
      focused: route === current,
      onPress: () => open(route),
    };
    return route === 'activity' ? (
      <ActivityTab key={route} {...props} ring={colors.surface} />
    ) : (
      <TabButton key={route} {...props} />
    );
  };

  return (
    <Animated.View
      style={[
        styles.container,
        entrance,
        {
          paddingBottom: belowTabBar(insets.bottom),
          paddingLeft: Math.max(insets.left, 16),
          paddingRight: Math.max(insets.right, 16),
        },
      ]}
    >
      <View role="navigation" style={[styles.bar, tablet && styles.tabletBar]}>
        <TabBarSurface color={colors.surface} isDark={isDark} />
        <View role="tablist" style={styles.tabs}>
          {LEFT_TABS.map(button)}
          <View style={styles.cameraGap} />
          {RIGHT_TABS.map(button)}
        </View>
        {/* A tab list may hold only tabs, so this button lies over the gap between them. */}
        <CameraButton isDark={isDark} />
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  container: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    zIndex: 20,
    paddingTop: FLOATING_TAB_TOP,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  bar: { width: '100%', height: FLOATING_TAB_HEIGHT },
  tabs: { flex: 1, flexDirection: 'row', paddingHorizontal: 10 },
  cameraGap: { flex: 1 },
  tabletBar: { maxWidth: 720 },
});

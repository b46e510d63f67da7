import { Tabs } from 'expo-router';
import { useNavigationState } from 'expo-router/react-navigation';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { FLOATING_FIRST } from '@/platform/window/floatingFirst';
import { undrawn } from '@/platform/window/undrawn';
import { AdaptiveScreen } from '@/shell/layout/AdaptiveScreen';
import { useTheme } from '@/shell/theme/useTheme';
import { FloatingTabBar } from './FloatingTabBar';

/** The navigator reserves no room: the scenes reach the bottom of the window, and our own bar floats over them. */
const NO_STOCK_BAR = {
  position: 'absolute',
  height: 0,
  backgroundColor: 'transparent',
  borderTopWidth: 0,
  elevation: 0,
  shadowOpacity: 0,
} as const;

export function TabsLayout() {
  useUiLanguage();
  const { theme } = useTheme();

  return (
    <Tabs
      tabBar={(props) => <FloatingTabBar {...props} />}
      screenOptions={{
        headerShown: false,
        animation: 'none',
        tabBarPosition: FLOATING_FIRST ? 'top' : 'bottom',
        sceneStyle: { backgroundColor: theme.background },
        tabBarStyle: NO_STOCK_BAR,
      }}
      screenLayout={({ route, children }) => <TabScene name={route.name}>{children}</TabScene>}
    >
      <Tabs.Screen name="index" options={{ title: uiText('Inicio') }} />
      <Tabs.Screen name="community" options={{ title: uiText('Comunidad') }} />
      <Tabs.Screen name="create" options={{ title: uiText('Crear') }} />
      <Tabs.Screen name="activity" options={{ title: uiText('Actividad') }} />
      <Tabs.Screen name="profile" options={{ title: uiText('Perfil') }} />
    </Tabs>
  );
}

function TabScene({ name, children }: { name: string; children: ReactNode }) {
  // Not `useIsFocused`: the current tab shows through a video page above it.
  const isCurrent = useNavigationState(({ routes, index }) => routes[index]?.name === name);
  return (
    <View style={[styles.scene, !isCurrent && undrawn]}>
      <AdaptiveScreen route={name}>{children}</AdaptiveScreen>
    </View>
  );
}

const styles = StyleSheet.create({ scene: { flex: 1 } });

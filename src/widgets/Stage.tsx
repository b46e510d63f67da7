import { useIsFocused } from 'expo-router';
import { type ReactNode, useEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { LightStatusBar } from '@/platform/window/LightStatusBar';
import { useOwnPlayer } from '@/playback/VideoProvider';
import { darkTheme, STAGE } from '@/shell/theme/palettes';
import { ThemeContext, type ThemeState, useTheme } from '@/shell/theme/useTheme';

const STAGE_THEME = { ...darkTheme, background: STAGE };

/** The black page of camera, editor and stories. The kit draws dark in it, whatever the app's theme. */
export function Stage({ children }: { children: ReactNode }) {
  const appTheme = useTheme();
  const theme = useMemo(
    (): ThemeState => ({ ...appTheme, theme: STAGE_THEME, resolvedMode: 'dark', isDark: true }),
    [appTheme],
  );
  const isFocused = useIsFocused();
  // The mini player would sound into the recording.
  const { makeRoom } = useOwnPlayer();
  useEffect(makeRoom, [makeRoom]);

  return (
    <ThemeContext value={theme}>
      {isFocused && <LightStatusBar />}
      <View style={styles.stage}>{children}</View>
    </ThemeContext>
  );
}

const styles = StyleSheet.create({ stage: { flex: 1, backgroundColor: STAGE, overflow: 'hidden' } });

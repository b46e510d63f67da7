import { useRouter } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { dismissKeyboardOnDrag } from '@/platform/input/keyboardOnDrag';
import { FormScroll } from '@/shell/layout/FormScroll';
import { useTheme } from '@/shell/theme/useTheme';
import { BrandGlow } from '../parts/BrandGlow';
import { ResetForm } from './ResetForm';
import { ResetSent } from './ResetSent';
import { usePasswordReset } from './usePasswordReset';

export function ForgotPassword() {
  useUiLanguage();
  const { theme, isDark } = useTheme();
  const router = useRouter();
  const reset = usePasswordReset();
  const Step = reset.sent ? ResetSent : ResetForm;
  return (
    <SafeAreaView style={[styles.page, { backgroundColor: theme.background }]}>
      <StatusBar style={isDark ? 'light' : 'dark'} />
      <BrandGlow onto={theme.background} />
      <FormScroll {...dismissKeyboardOnDrag} contentContainerStyle={styles.column}>
        <Step reset={reset} onLogin={() => router.replace('/(auth)/login')} />
      </FormScroll>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  column: { flexGrow: 1, width: '100%', maxWidth: 460, alignSelf: 'center', padding: 20 },
});

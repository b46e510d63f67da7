/*
 * Greets people with the app's name and tagline, and offers login and registration above a legal
 * note. Both buttons push their page instead of replacing this one, so going back returns here and
 * the other way can still be chosen.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { PrimaryButton, SecondaryButton } from '@/shell/controls/Button';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

export function WelcomeScreen() {
  useUiLanguage();
  const { theme } = useTheme();
  const router = useRouter();
  return (
    <SafeAreaView style={[styles.page, { backgroundColor: theme.background }]}>
      <View style={styles.brand}>
        <AppText style={styles.name}>Korvex</AppText>
        <AppText phrase="Videos que conectan personas" color="secondaryText" style={styles.tagline} />
      </View>
      <View style={styles.buttons}>
        <PrimaryButton title="Iniciar sesión" style={styles.button} onPress={() => router.push('/(auth)/login')} />
        <SecondaryButton
          title="Crear cuenta"
          style={[styles.button, { backgroundColor: theme.background }]}
          onPress={() => router.push('/(auth)/register')}
        />
      </View>
      <AppText
        phrase="Al continuar aceptas nuestros Términos y Política de Privacidad"
        variant="caption"
        color="secondaryText"
        centered
        style={styles.footer}
      />
    </SafeAreaView>
  );
}

/**
 * The page spreads its three blocks over the height: brand at the top, note at the bottom, buttons
 * in the space between. Another child at that level would shift the buttons. They fill the width
 * up to 420 and are centred beyond that.
 */
const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'space-between', padding: 24 },
  brand: { marginTop: 120, alignItems: 'center', gap: 10 },
  name: { fontSize: 48, lineHeight: 62, fontWeight: '900', letterSpacing: -1 },
  tagline: { fontSize: 16, lineHeight: 21 },
  buttons: { gap: 14, width: '100%', maxWidth: 420, alignSelf: 'center' },
  button: { height: 56, borderRadius: 16 },
  footer: { lineHeight: 18 },
});

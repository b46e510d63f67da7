import { useRouter } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { PrimaryButton, SecondaryButton } from '@/shell/controls/Button';
import { useTheme } from '@/shell/theme/useTheme';

export function WelcomeScreen() {
  useUiLanguage();
  const { theme } = useTheme();
  const router = useRouter();
  return (
    <SafeAreaView style={[styles.page, { backgroundColor: theme.background }]}>
      <View style={styles.brand}>
        <Text style={[styles.name, { color: theme.text }]}>Korvex</Text>
        <Text style={[styles.tagline, { color: theme.secondaryText }]}>{uiText('Videos que conectan personas')}</Text>
      </View>
      <View style={styles.buttons}>
        <PrimaryButton title="Iniciar sesión" style={styles.button} onPress={() => router.push('/(auth)/login')} />
        <SecondaryButton
          title="Crear cuenta"
          style={[styles.button, { backgroundColor: theme.background }]}
          onPress={() => router.push('/(auth)/register')}
        />
      </View>
      <Text style={[styles.footer, { color: theme.secondaryText }]}>
        {uiText('Al continuar aceptas nuestros Términos y Política de Privacidad')}
      </Text>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'space-between', padding: 24 },
  brand: { marginTop: 120, alignItems: 'center', gap: 10 },
  name: { fontSize: 48, fontWeight: '900', letterSpacing: -1 },
  tagline: { fontSize: 16 },
  buttons: { gap: 14, width: '100%', maxWidth: 420, alignSelf: 'center' },
  button: { height: 56, borderRadius: 16 },
  footer: { fontSize: 12, lineHeight: 18, textAlign: 'center' },
});

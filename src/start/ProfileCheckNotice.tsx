import { type LayoutChangeEvent, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { PrimaryButton } from '@/shell/controls/Button';
import { Icon } from '@/shell/icons/Icon';
import { useTheme } from '@/shell/theme/useTheme';

interface Props {
  onRetry: () => void;
  onLayout: (event: LayoutChangeEvent) => void;
}

export function ProfileCheckNotice({ onRetry, onLayout }: Props) {
  useUiLanguage();
  const { theme } = useTheme();
  const insets = useSafeAreaInsets();

  return (
    <View
      onLayout={onLayout}
      style={[
        styles.screen,
        { backgroundColor: theme.background, paddingTop: insets.top, paddingBottom: insets.bottom },
      ]}
    >
      <KorvexLogo size={60} />
      <Icon name="cloud-offline-outline" size={26} color={theme.secondaryText} />
      <Text role="heading" style={[styles.title, { color: theme.text }]}>
        {uiText('No pudimos comprobar tu perfil')}
      </Text>
      <Text style={[styles.text, { color: theme.secondaryText }]}>
        {uiText('Tu sesión sigue abierta. Revisa tu conexión y vuelve a intentarlo.')}
      </Text>
      <PrimaryButton title="Reintentar" onPress={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 14,
    paddingHorizontal: 32,
  },
  title: { fontSize: 20, fontWeight: '700', textAlign: 'center' },
  text: { fontSize: 14, lineHeight: 20, textAlign: 'center', maxWidth: 320, marginBottom: 6 },
});

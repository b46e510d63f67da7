import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { PrimaryButton } from '@/shell/controls/Button';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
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
      <AppText phrase="No pudimos comprobar tu perfil" role="heading" weight="bold" centered style={styles.title} />
      <AppText
        phrase="Tu sesión sigue abierta. Revisa tu conexión y vuelve a intentarlo."
        variant="callout"
        color="secondaryText"
        centered
        style={styles.text}
      />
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
  title: { fontSize: 20, lineHeight: 26 },
  text: { maxWidth: 320, marginBottom: 6 },
});

import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { PrimaryButton, SecondaryButton } from '@/shell/controls/Button';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { useTheme } from '@/shell/theme/useTheme';

interface PageProps {
  style: StyleProp<ViewStyle>;
}

function Words({ text }: { text: string }) {
  useUiLanguage();
  return <Text style={[styles.text, { color: useTheme().theme.secondaryText }]}>{uiText(text)}</Text>;
}

export function VideoLoading({ style }: PageProps) {
  return (
    <View style={[styles.page, style]}>
      <VeskLoader />
      <Words text="Cargando video..." />
    </View>
  );
}

interface UnavailableProps extends PageProps {
  /** Given when nobody could tell whether there is such a video. */
  onRetry?: () => unknown;
  onBack: () => void;
}

export function VideoUnavailable({ style, onRetry, onBack }: UnavailableProps) {
  const { theme } = useTheme();
  return (
    <View style={[styles.page, style]}>
      <View style={[styles.badge, { backgroundColor: theme.field }]}>
        <Icon name="videocam-outline" size={32} color={theme.secondaryText} />
      </View>
      <Text role="heading" style={[styles.title, { color: theme.text }]}>
        {uiText(onRetry ? 'No se pudo cargar el video' : 'Video no disponible')}
      </Text>
      {onRetry && <PrimaryButton title="Reintentar" onPress={onRetry} />}
      <SecondaryButton title="Volver" onPress={onBack} />
    </View>
  );
}

function Link({ title, onPress }: { title: string; onPress: () => unknown }) {
  return (
    <Tap label={uiText(title)} onPress={onPress} style={styles.link}>
      <Text style={[styles.linkText, { color: useTheme().theme.primary }]}>{uiText(title)}</Text>
    </Tap>
  );
}

/** The video plays on while its record is read. */
export function RestoringVideo({ onRetry }: { onRetry?: () => unknown }): ReactNode {
  return (
    <View style={styles.panel}>
      {!onRetry && <VeskLoader />}
      <Words text={onRetry ? 'Comprueba tu conexión e inténtalo de nuevo.' : 'Recuperando información...'} />
      {onRetry && <Link title="Reintentar" onPress={onRetry} />}
    </View>
  );
}

export function MoveFailedNotice({ onBack }: { onBack: () => void }) {
  const { theme } = useTheme();
  return (
    <View role="alert" style={[styles.panel, styles.notice, { backgroundColor: theme.field }]}>
      <Words text="No se pudo cargar el video" />
      <Link title="Volver" onPress={onBack} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 14, padding: 24 },
  badge: { width: 76, height: 76, borderRadius: 38, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 19, fontWeight: '700', textAlign: 'center', marginBottom: 6 },
  text: { fontSize: 14, lineHeight: 20, textAlign: 'center' },
  panel: { alignItems: 'center', gap: 10, padding: 32 },
  notice: { margin: 16, padding: 16, borderRadius: 14 },
  link: { paddingHorizontal: 12, paddingVertical: 6 },
  linkText: { fontSize: 14, fontWeight: '700' },
});

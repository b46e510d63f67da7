/*
 * Holds the messages that the video page shows when it can't show its usual content: two fill the
 * page, two are panels to set among other content. Where a retry is optional, its presence also
 * means that a read has failed, so the same prop chooses the wording and adds the button.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { PrimaryButton, SecondaryButton } from '@/shell/controls/Button';
import { TextLink } from '@/shell/controls/TextLink';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

interface PageProps {
  style: StyleProp<ViewStyle>;
}

/**
 * The role is passed on only for messages that a screen reader should announce as an alert; the
 * others leave it undefined.
 */
function Words({ text, role }: { text: string; role?: 'alert' }) {
  return <AppText phrase={text} role={role} variant="callout" color="secondaryText" centered />;
}

export function VideoLoading({ style, text = 'Cargando video...' }: PageProps & { text?: string }) {
  return (
    <View style={[styles.page, style]}>
      <VeskLoader />
      <Words text={text} />
    </View>
  );
}

/**
 * The const assertion keeps the icon's literal type; as a plain string it wouldn't fit IconName.
 */
const NO_VIDEO = { icon: 'videocam-outline', title: 'Video no disponible' } as const;

interface UnavailableProps extends PageProps {
  /** For a page that shows something other than a video. */
  missing?: { icon: IconName; title: string };
  /** Given when the read failed, so that it is unknown whether the video exists. */
  onRetry?: () => unknown;
  /**
   * Required, so that there is a way out even when there is nothing to retry.
   */
  onBack: () => void;
}

/**
 * With onRetry the heading speaks of a failed load and missing.title is not used, though
 * missing.icon still is. Without it the heading is that title, and going back is the only action.
 */
export function VideoUnavailable({ style, missing = NO_VIDEO, onRetry, onBack }: UnavailableProps) {
  const { theme } = useTheme();
  return (
    <View style={[styles.page, style]}>
      <View style={[styles.badge, { backgroundColor: theme.field }]}>
        <Icon name={missing.icon} size={32} color={theme.secondaryText} />
      </View>
      <AppText
        phrase={onRetry ? 'No se pudo cargar el video' : missing.title}
        role="heading"
        variant="heading"
        centered
        style={styles.title}
      />
      {onRetry && <PrimaryButton title="Reintentar" onPress={onRetry} />}
      <SecondaryButton title="Volver" onPress={onBack} />
    </View>
  );
}

/** The video plays on while its record is read. */
export function RestoringVideo({ onRetry }: { onRetry?: () => unknown }): ReactNode {
  // Without onRetry the read is still running, so the loader shows. With it the loader gives way
  // to a hint about the connection and a link to try again.
  return (
    <View style={styles.panel}>
      {!onRetry && <VeskLoader />}
      <Words text={onRetry ? 'Comprueba tu conexión e inténtalo de nuevo.' : 'Recuperando información...'} />
      {onRetry && <TextLink title="Reintentar" onPress={onRetry} />}
    </View>
  );
}

/**
 * Offers only the way back, and its text is an alert because it reports a failure.
 */
export function MoveFailedNotice({ onBack }: { onBack: () => void }) {
  const { theme } = useTheme();
  return (
    <View style={[styles.panel, styles.notice, { backgroundColor: theme.field }]}>
      <Words role="alert" text="No se pudo cargar el video" />
      <TextLink title="Volver" onPress={onBack} />
    </View>
  );
}

/**
 * In MoveFailedNotice the notice style comes after panel, so its padding of 16 replaces the 32
 * while the panel's gap and alignment stay.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 14, padding: 24 },
  badge: { width: 76, height: 76, borderRadius: 38, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 19, marginBottom: 6 },
  panel: { alignItems: 'center', gap: 10, padding: 32 },
  notice: { margin: 16, padding: 16, borderRadius: 14 },
});

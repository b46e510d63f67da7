import { StyleSheet, View } from 'react-native';
import { DEFAULT_NOTIFICATION_SETTINGS, type NotificationSettings } from '@/records/notificationSettings';
import { SwitchRow } from '@/shell/controls/SwitchRow';
import { WhenLoaded } from '@/shell/feedback/LoadState';
import type { IconName } from '@/shell/icons/iconFont';
import { Page } from '@/shell/layout/Page';
import { AppText } from '@/shell/text/AppText';
import { loadedValue } from '@/state/load';
import { DeviceBlock } from './DeviceBlock';
import { useNotificationSettings } from './useNotificationSettings';

const SWITCHES: readonly { key: keyof NotificationSettings; icon: IconName; title: string }[] = [
  { key: 'push', icon: 'notifications-outline', title: 'Avisos en el dispositivo' },
  { key: 'videos', icon: 'play-circle-outline', title: 'Videos de quienes sigo' },
  { key: 'follows', icon: 'person-add-outline', title: 'Nuevos seguidores' },
  { key: 'messages', icon: 'chatbubbles-outline', title: 'Mensajes nuevos' },
  { key: 'activity', icon: 'heart-outline', title: 'Me gusta, comentarios y menciones' },
  { key: 'discovery', icon: 'sparkles-outline', title: 'Novedades semanales de Korvex' },
  { key: 'previewMessages', icon: 'eye-outline', title: 'Mostrar mensajes en la pantalla bloqueada' },
  { key: 'sound', icon: 'volume-high-outline', title: 'Sonido de las notificaciones' },
];

export function NotificationSettingsScreen() {
  const { load, status, isBusy, save, enable } = useNotificationSettings();
  const { push } = loadedValue(load) ?? DEFAULT_NOTIFICATION_SETTINGS;
  return (
    <Page title="Notificaciones" fallback="/(tabs)/activity" scrolls contentStyle={styles.column}>
      <AppText phrase="Elige qué novedades quieres recibir." color="secondaryText" />
      <WhenLoaded load={load}>
        {(settings) => (
          <View style={styles.switches}>
            {SWITCHES.map(({ key, ...row }) => (
              <SwitchRow
                key={key}
                {...row}
                value={settings[key]}
                onChange={(value) => save(key, value)}
                disabled={isBusy}
              />
            ))}
          </View>
        )}
      </WhenLoaded>
      <AppText
        phrase="Las novedades semanales son opcionales. Máximo un resumen por semana y tres avisos de videos al día."
        variant="note"
        color="secondaryText"
      />
      <DeviceBlock status={status} wantsPushes={push} isBusy={isBusy} onEnable={enable} />
    </Page>
  );
}

const styles = StyleSheet.create({ column: { maxWidth: 700 }, switches: { gap: 8 } });

import { StyleSheet, View } from 'react-native';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { PrimaryButton, SecondaryButton } from '@/shell/controls/Button';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { type DeviceStatus, showSystemSettings } from './useDeviceStatus';

interface Props {
  /** Undefined while it is checked. */
  status: DeviceStatus | undefined;
  /** The user's preference `push`. */
  wantsPushes: boolean;
  isBusy: boolean;
  onEnable: () => void;
}

function statusText(status: DeviceStatus | undefined, isOn: boolean): string {
  if (!status) return 'Cargando...';
  if (status.hasFailed) return 'Comprueba tu conexión e inténtalo de nuevo.';
  return isOn ? 'Activados' : 'Desactivados';
}

/** Whether this phone receives pushes, and the way to change that. */
export function DeviceBlock({ status, wantsPushes, isBusy, onEnable }: Props) {
  const { theme } = useTheme();
  const isOn = wantsPushes && status?.isRegistered === true;
  const disabled = isBusy || !status;
  return (
    <View style={[styles.block, { borderColor: theme.border }]}>
      <View style={styles.line}>
        {status ? (
          <Icon
            name={isOn ? 'checkmark-circle' : 'notifications-off-outline'}
            size={24}
            color={isOn ? theme.accent : theme.secondaryText}
          />
        ) : (
          <VeskLoader />
        )}
        <View style={styles.texts}>
          <AppText role="heading" phrase="Avisos en el dispositivo" weight="bold" />
          <AppText aria-live="polite" phrase={statusText(status, isOn)} variant="note" color="secondaryText" />
        </View>
      </View>
      {status?.isRegistered && status.isAllowed ? (
        <SecondaryButton title="Configuración" onPress={showSystemSettings} disabled={disabled} />
      ) : (
        <PrimaryButton
          title={status?.isAllowed ? 'Reintentar' : 'Permitir notificaciones'}
          onPress={onEnable}
          disabled={disabled}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 14, padding: 16, borderRadius: 18, borderWidth: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 2 },
});

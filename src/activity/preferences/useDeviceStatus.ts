import { useEffect } from 'react';
import { onAppActivity } from '@/platform/device/appLifecycle';
import { openAppSettings } from '@/platform/device/appSettings';
import { logFailure } from '@/platform/errorCode';
import { readPushPermission } from '@/platform/outside/pushes';
import { reloadLoads } from '@/services/data/queryClient';
import { useLoad } from '@/services/data/useLoad';
import { requireSignedIn } from '@/services/session';
import { showAlert } from '@/shell/dialogs/showAlert';
import { loadedValue } from '@/state/load';
import { NOTIFICATION_TIMEOUT_MS } from '../push/notificationDevice';
import { registerPushToken } from '../pushRegistration';

export interface DeviceStatus {
  isAllowed: boolean;
  isRegistered: boolean;
  hasFailed: boolean;
}

async function checkDevice(): Promise<DeviceStatus> {
  const { granted } = await readPushPermission();
  try {
    const token = granted ? await registerPushToken(requireSignedIn()) : null;
    return { isAllowed: granted, isRegistered: token !== null, hasFailed: false };
  } catch (error) {
    logFailure('PUSH DEVICE', error);
    return { isAllowed: granted, isRegistered: false, hasFailed: true };
  }
}

export async function showSystemSettings(): Promise<void> {
  if (!(await openAppSettings())) {
    showAlert('Avisos en el dispositivo', 'Los avisos llegan a la app del teléfono. Aquí los encuentras en Actividad.');
  }
}

const UNKNOWN: DeviceStatus = { isAllowed: false, isRegistered: false, hasFailed: true };

/** Whether this device receives pushes; undefined until the first check has ended. */
export function useDeviceStatus() {
  // A registration waits twice: for the token and for the server.
  const { load, change } = useLoad(['pushDevice'], checkDevice, { timeoutMs: 2 * NOTIFICATION_TIMEOUT_MS });
  // The user may come back from the system's settings.
  useEffect(() => onAppActivity((activity) => activity === 'active' && reloadLoads('pushDevice')), []);

  /** Asks for the permission and registers. Where the system no longer asks, its settings open. */
  async function enable(): Promise<void> {
    try {
      const token = await registerPushToken(requireSignedIn(), true);
      const { granted } = await readPushPermission();
      change(() => ({ isAllowed: granted, isRegistered: token !== null, hasFailed: false }));
      if (token === null && !granted) await showSystemSettings();
    } catch (error) {
      logFailure('ENABLE PUSHES', error);
      change((status) => ({ ...status, isRegistered: false, hasFailed: true }));
      showAlert('No se pudo completar', 'Comprueba tu conexión e inténtalo de nuevo.');
    }
    if (load.state === 'error') load.retry();
  }

  return { status: load.state === 'error' ? UNKNOWN : loadedValue(load), enable };
}

import { useState } from 'react';
import { logFailure } from '@/platform/errorCode';
import type { NotificationSettings } from '@/records/notificationSettings';
import { useLoad } from '@/services/data/useLoad';
import { useWorking } from '@/shell/controls/useWorking';
import { showAlert } from '@/shell/dialogs/showAlert';
import { NOTIFICATION_TIMEOUT_MS } from '../push/notificationDevice';
import { notificationSettings } from './notificationSettings';
import { useDeviceStatus } from './useDeviceStatus';

/** The preferences and the device's status. One change runs at a time, and shows once the server has it. */
export function useNotificationSettings() {
  const { load, change } = useLoad(['notificationSettings'], () => notificationSettings(), {
    timeoutMs: NOTIFICATION_TIMEOUT_MS,
  });
  const device = useDeviceStatus();
  const [isEnabling, setIsEnabling] = useState(false);
  const { working: isBusy, run } = useWorking((work: () => Promise<void>) => work());

  const save = (key: keyof NotificationSettings, value: boolean) =>
    run(async () => {
      try {
        const stored = await notificationSettings({ [key]: value });
        change(() => stored);
      } catch (error) {
        logFailure('SAVE NOTIFICATION SETTINGS', error);
        showAlert('No se pudo guardar', 'Inténtalo nuevamente.');
      }
    });

  const enable = () =>
    run(async () => {
      setIsEnabling(true);
      await device.enable();
      setIsEnabling(false);
    });

  return { load, status: isEnabling ? undefined : device.status, isBusy, save, enable };
}

import { useCallback, useEffect, useState } from 'react';
import { onAppActivity } from '@/platform/device/appLifecycle';
import { logFailure } from '@/platform/errorCode';
import type { Permission } from '@/platform/media/permissions';

/** Whether a permission is granted; null until that is known. It asks by itself once, when the screen opens. */
export function usePermission(permission: Permission, log: string) {
  const [granted, setGranted] = useState<boolean | null>(null);
  const refused = useCallback(
    (error: unknown) => {
      logFailure(log, error);
      return false;
    },
    [log],
  );

  useEffect(() => {
    const open = async () => {
      const isGranted = await permission.isGranted().catch(refused);
      setGranted(isGranted);
      if (!isGranted) setGranted(await permission.ask().catch(refused));
    };
    void open();
  }, [permission, refused]);

  // The user may come back from the system's settings.
  useEffect(() => {
    if (granted !== false) return;
    return onAppActivity(async (activity) => {
      if (activity === 'active' && (await permission.isGranted().catch(refused))) setGranted(true);
    });
  }, [granted, permission, refused]);

  return { granted, ask: async () => setGranted(await permission.ask({ insist: true })) };
}

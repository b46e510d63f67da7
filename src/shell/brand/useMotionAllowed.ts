import { useEffect, useState } from 'react';
import { appActivity, onAppActivity } from '@/platform/device/appLifecycle';
import { onReduceMotion, readReduceMotion } from '@/platform/device/reduceMotion';

/** Whether endless animations may run: the app is in the foreground and "reduce motion" is off. */
export function useMotionAllowed(): boolean {
  // Assume reduced motion until the device has answered.
  const [reduced, setReduced] = useState(true);
  const [active, setActive] = useState(() => !['background', 'inactive'].includes(appActivity()));

  useEffect(() => {
    let settled = false;
    const settle = (value: boolean) => {
      if (!settled) setReduced(value);
      settled = true;
    };
    readReduceMotion().then(settle, () => settle(false));
    const stopMotion = onReduceMotion((value) => {
      settled = true;
      setReduced(value);
    });
    const stopActivity = onAppActivity((activity) => setActive(activity === 'active'));
    return () => {
      settled = true;
      stopMotion();
      stopActivity();
    };
  }, []);

  return active && !reduced;
}

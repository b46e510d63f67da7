import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import type { ToastType } from './VeskToast';

/** `message` is a phrase, or a sentence that is translated already. */
export type ShowToast = (message: string, type?: ToastType) => void;

const BREAK_MS = 20;

/** The messages of a screen: give `toast` to its `VeskToast`. */
export function useToast() {
  const [shown, setShown] = useState({ visible: false, message: '', type: 'success' as ToastType });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const onHide = useCallback(() => setShown((last) => ({ ...last, visible: false })), []);
  const showToast = useCallback<ShowToast>(
    (message, type = 'success') => {
      clearTimeout(timer.current);
      // The same message once more has to appear anew.
      onHide();
      timer.current = setTimeout(() => setShown({ visible: true, message, type }), BREAK_MS);
    },
    [onHide],
  );
  return { toast: useMemo(() => ({ ...shown, onHide }), [shown, onHide]), showToast };
}

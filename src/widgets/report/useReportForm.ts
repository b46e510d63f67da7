import { useRef, useState } from 'react';
import { errorCode } from '@/platform/errorCode';
import type { SheetState } from '@/shell/sheets/useSheet';
import { showSafetyFailure } from '../safety-menu/safetyAlerts';

/** What was chosen in a report sheet, and its way to the backend. */
export function useReportForm(sheet: SheetState, submit: (reason: string) => Promise<unknown>) {
  const [reason, choose] = useState<string | null>(null);
  const [busy, setBusy] = useState(false);
  const opening = useRef(0);

  const send = async () => {
    if (!reason) return;
    const sentFrom = opening.current;
    setBusy(true);
    try {
      await submit(reason);
      // It stays busy until it has gone.
      if (sentFrom === opening.current) sheet.close();
    } catch (error) {
      console.warn('REPORT SHEET ERROR:', errorCode(error));
      if (sentFrom !== opening.current) return;
      setBusy(false);
      showSafetyFailure(error);
    }
  };

  /** To be called when the sheet has gone: what is still on its way then is no longer its business. */
  const reset = () => {
    opening.current += 1;
    choose(null);
    setBusy(false);
  };

  return { reason, busy, choose, send, reset };
}

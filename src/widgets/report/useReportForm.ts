import { useRef, useState } from 'react';
import { logFailure } from '@/platform/errorCode';
import type { SheetState } from '@/shell/sheets/useSheet';
import { showSafetyFailure } from '../safety-menu/safetyAlerts';

/** The chosen reason of a report sheet, and sending it. */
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
      // `busy` stays set until the sheet has closed.
      if (sentFrom === opening.current) sheet.close();
    } catch (error) {
      logFailure('REPORT SHEET', error);
      if (sentFrom !== opening.current) return;
      setBusy(false);
      showSafetyFailure(error);
    }
  };

  /** Call it when the sheet has closed. The result of a request that is still running is then ignored. */
  const reset = () => {
    opening.current += 1;
    choose(null);
    setBusy(false);
  };

  return { reason, busy, choose, send, reset };
}

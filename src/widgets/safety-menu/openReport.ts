import type { SafetySubject } from '@/services/safety/safetyTarget';
import { openSheet } from '@/shell/sheets/openSheet';

/** Opens the report at once, for menus that have an option of their own for it. `onSent` replaces the usual thanks. */
export function openReport(subject: SafetySubject, onSent?: () => void): Promise<void> {
  return openSheet(async () => (await import('./SafetyReportSheet')).SafetyReportSheet, { subject, onSent });
}

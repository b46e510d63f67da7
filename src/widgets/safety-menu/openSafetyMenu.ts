import type { SafetySubject } from '@/services/safety/safetyTarget';
import { openSheet } from '@/shell/sheets/openSheet';

export function openSafetyMenu(subject: SafetySubject): Promise<void> {
  return openSheet(async () => (await import('./SafetyOptionsSheet')).SafetyOptionsSheet, { subject });
}

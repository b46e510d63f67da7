import { useTheme } from '@/shell/theme/useTheme';

const TINT = { light: '#F5F2FA', dark: '#1E1B25' };

/** The background of the watch screen's boxes and its share button. */
export function useWatchTint(): { backgroundColor: string } {
  return { backgroundColor: TINT[useTheme().resolvedMode] };
}

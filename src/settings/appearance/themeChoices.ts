import type { IconName } from '@/shell/icons/iconFont';
import type { ThemeMode } from '@/shell/theme/themeMode';

export const THEME_CHOICES: readonly { mode: ThemeMode; icon: IconName; title: string; subtitle: string }[] = [
  {
    mode: 'system',
    icon: 'phone-portrait-outline',
    title: 'Usar configuración del sistema',
    subtitle: 'Cambia automáticamente según tu dispositivo',
  },
  { mode: 'light', icon: 'sunny-outline', title: 'Claro', subtitle: 'Fondo claro y alto contraste' },
  { mode: 'dark', icon: 'moon-outline', title: 'Oscuro', subtitle: 'Ideal para usar Korvex de noche' },
];

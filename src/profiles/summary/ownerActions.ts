import { showAlert } from '@/shell/dialogs/showAlert';

/* What the owner of a profile reaches from both its top bar and its summary. */

export const USER_SEARCH = { pathname: '/search/results', params: { tab: 'users' } } as const;

export function showStatsNotice(): void {
  showAlert('Estadísticas', 'Muy pronto podrás consultar el rendimiento de tu perfil, publicaciones y audiencia.', [
    { text: 'Entendido' },
  ]);
}

import { useRouter } from 'expo-router';
import { logFailure } from '@/platform/errorCode';
import { deleteAllActivities, markAllActivitiesAsRead } from '@/services/activity/activityRecords';
import { useWorking } from '@/shell/controls/useWorking';
import { showAlert } from '@/shell/dialogs/showAlert';

async function markAll(): Promise<void> {
  try {
    await markAllActivitiesAsRead();
  } catch (error) {
    logFailure('MARK ALL ACTIVITY', error);
    showAlert('No se pudo completar', 'Inténtalo nuevamente.');
  }
}

async function deleteAll(): Promise<void> {
  try {
    const count = await deleteAllActivities();
    showAlert(count > 0 ? 'Notificaciones eliminadas' : 'No hay notificaciones para borrar');
  } catch (error) {
    logFailure('CLEAR ACTIVITY', error);
    showAlert('No se pudieron borrar las notificaciones', 'Comprueba tu conexión e inténtalo de nuevo.');
  }
}

/** The two buttons of the header. They act on the whole inbox, whatever the filter. */
export function useInboxActions() {
  const router = useRouter();
  const marking = useWorking(markAll);
  const clearing = useWorking(deleteAll);

  const askToClear = () =>
    showAlert(
      '¿Borrar todas las notificaciones?',
      'Se eliminarán todas las notificaciones de tu cuenta, incluidas las de otros filtros. Esta acción no se puede deshacer.',
      [
        { text: 'Cancelar', style: 'cancel' },
        { text: 'Borrar todas', style: 'destructive', onPress: clearing.run },
      ],
    );
  const showOptions = () =>
    showAlert('Actividad', '¿Qué quieres hacer?', [
      { text: 'Preferencias de notificaciones', onPress: () => router.push('/menu/notification-settings') },
      { text: 'Cancelar', style: 'cancel' },
      { text: 'Marcar todo como leído', onPress: marking.run },
    ]);

  return { askToClear, showOptions, isClearing: clearing.working, isBusy: marking.working || clearing.working };
}

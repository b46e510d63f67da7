import { useIsFocused, useNavigation } from 'expo-router';
import { showAlert } from '../dialogs/showAlert';
import { useHardwareBack } from './useHardwareBack';

/**
 * Asks before a page is left with something that is stored nowhere else. Gives what the page's own ways back call: the
 * question, or `leave` while there is nothing to lose.
 */
export function useAskToDiscard(isNeeded: boolean, leave: () => void): () => void {
  const navigation = useNavigation();
  const ask = () =>
    showAlert('Descartar cambios', 'Los cambios que hiciste no se guardarán.', [
      { text: 'Seguir editando', style: 'cancel' },
      // Another page may have opened while the question waited, and would be closed instead.
      { text: 'Descartar', style: 'destructive', onPress: () => navigation.isFocused() && leave() },
    ]);
  useHardwareBack(ask, useIsFocused() && isNeeded);
  return isNeeded ? ask : leave;
}

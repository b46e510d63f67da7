import { useRouter } from 'expo-router';
import { signOut } from '@/accounts/signOut';
import { asWritten } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { logFailure } from '@/platform/errorCode';
import { useWorking } from '@/shell/controls/useWorking';
import { askToConfirm, showAlert } from '@/shell/dialogs/showAlert';

/** Signs the user out and leads to the login page. After a failure the user is told, and stays signed in. */
export function useLogout() {
  const t = useKeyedText();
  const router = useRouter();

  const { working, run: logOut } = useWorking(async () => {
    try {
      await signOut();
      router.replace('/(auth)/login');
    } catch (error) {
      logFailure('LOGOUT', error);
      showAlert(asWritten(t('logout_error_title')), asWritten(t('logout_error_text')));
    }
  });

  async function confirmLogout(): Promise<void> {
    const isConfirmed = await askToConfirm({
      title: asWritten(t('logout_confirm_title')),
      message: asWritten(t('logout_confirm_text')),
      confirm: asWritten(t('logout')),
      destructive: true,
    });
    if (isConfirmed) logOut();
  }

  return { working, logOut, confirmLogout };
}

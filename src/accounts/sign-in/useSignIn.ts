import { signInWithEmailAndPassword, type User } from 'firebase/auth';
import { useState } from 'react';
import { uiText } from '@/i18n/uiText';
import { auth } from '@/shell/backend/firebase';
import { useWorking } from '@/shell/controls/useWorking';
import { authErrorMessage, mailErrorMessage } from './authErrorMessage';
import type { SignInMethod } from './ProviderButtons';
import { signInSocial } from './signInSocial';
import { sendVerificationMail } from './verificationMail';

/** Signs in and tells what went wrong. Where a signed-in person goes next is not decided here. */
export function useSignIn(english: boolean) {
  const [method, setMethod] = useState<SignInMethod>('email');
  const [notice, setNotice] = useState('');
  const [unverified, setUnverified] = useState(false);
  const { working, run: attempt } = useWorking(async (by: SignInMethod, work: () => Promise<void>) => {
    setMethod(by);
    try {
      await work();
    } catch (error) {
      setNotice(authErrorMessage(error, english) ?? '');
    }
  });

  const login = (by: SignInMethod, email: string, password: string) => {
    if (by === 'email' && (!email.trim() || !password)) {
      setUnverified(false);
      setNotice(uiText('Escribe tu correo y contraseña para continuar.'));
      return;
    }
    attempt(by, async () => {
      setNotice('');
      setUnverified(false);
      const uidBefore = auth.currentUser?.uid;
      const result =
        by === 'email'
          ? await signInWithEmailAndPassword(auth, email.trim().toLowerCase(), password)
          : await signInSocial('google');
      if (!result) return;
      if (result.user.emailVerified) {
        if (result.user.uid === uidBefore) await announce(result.user);
        return;
      }
      await result.user.reload();
      if (auth.currentUser?.emailVerified) return;
      setUnverified(true);
      setNotice(uiText('Verifica tu correo antes de continuar. Revisa también la carpeta de spam.'));
    });
  };

  const resend = () => {
    const user = auth.currentUser;
    if (!user) return;
    attempt('email', async () => {
      await sendVerificationMail(user).then(
        () => setNotice(uiText('Correo enviado. Abre el enlace y vuelve a iniciar sesión.')),
        (error: unknown) => setNotice(mailErrorMessage(error, english)),
      );
    });
  };

  return { busy: working ? method : null, notice, unverified, login, resend };
}

/**
 * Whoever stands here signed in was unverified. The SDK reports no change when the same account signs in
 * again, so nobody would hear that its address is verified by now.
 */
async function announce(user: User): Promise<void> {
  await auth.updateCurrentUser(null);
  await auth.updateCurrentUser(user);
}

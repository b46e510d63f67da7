import { signInWithEmailAndPassword, type User } from 'firebase/auth';
import { useRef, useState } from 'react';
import { uiText } from '@/i18n/uiText';
import { auth } from '@/shell/backend/firebase';
import { authErrorMessage } from './authErrorMessage';
import type { SignInMethod } from './ProviderButtons';
import { signInSocial } from './signInSocial';
import { sendVerificationMail } from './verificationMail';

/** Signs in and tells what went wrong. Where a signed-in person goes next is not decided here. */
export function useSignIn(english: boolean) {
  const [busy, setBusy] = useState<SignInMethod | null>(null);
  const [notice, setNotice] = useState('');
  const [unverified, setUnverified] = useState(false);
  const running = useRef(false);

  const attempt = async (method: SignInMethod, work: () => Promise<void>) => {
    if (running.current) return;
    running.current = true;
    setBusy(method);
    try {
      await work();
    } catch (error) {
      setNotice(authErrorMessage(error, english) ?? '');
    } finally {
      running.current = false;
      setBusy(null);
    }
  };

  const login = (method: SignInMethod, email: string, password: string) => {
    if (running.current) return;
    setNotice('');
    setUnverified(false);
    if (method === 'email' && (!email.trim() || !password)) {
      setNotice(uiText('Escribe tu correo y contraseña para continuar.'));
      return;
    }
    void attempt(method, async () => {
      const uidBefore = auth.currentUser?.uid;
      const result =
        method === 'email'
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
    void attempt('email', async () => {
      await sendVerificationMail(user);
      setNotice(uiText('Correo enviado. Abre el enlace y vuelve a iniciar sesión.'));
    });
  };

  return { busy, notice, unverified, login, resend };
}

/**
 * Whoever stands here signed in was unverified. The SDK reports no change when the same account signs in
 * again, so nobody would hear that its address is verified by now.
 */
async function announce(user: User): Promise<void> {
  await auth.updateCurrentUser(null);
  await auth.updateCurrentUser(user);
}

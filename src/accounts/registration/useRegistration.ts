import { useRouter } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { pendingInvitation, saveInvitation } from '@/accounts/invitations/pendingInvitation';
import type { SignInMethod } from '@/accounts/sign-in/ProviderButtons';
import { sendVerificationMail } from '@/accounts/sign-in/verificationMail';
import { auth } from '@/shell/backend/firebase';
import { beginAccount, createAccount, createGoogleAccount, finishVerification } from './newAccount';
import { complaintAbout, invitationDigits, type Notice, noticeOf, type RegistrationForm } from './registrationForm';

const EMPTY: RegistrationForm = { email: '', password: '', confirmation: '', code: '' };

/** Opens an account, then waits until its address is verified. */
export function useRegistration(english: boolean) {
  const router = useRouter();
  const [form, setForm] = useState(EMPTY);
  const [consent, setConsent] = useState(false);
  const [verifying, setVerifying] = useState(false);
  /** The link that verifies the address is on its way. */
  const [mailed, setMailed] = useState(false);
  const [busy, setBusy] = useState<SignInMethod | null>(null);
  const [notice, setNotice] = useState<Notice | null>(null);
  const running = useRef(false);

  useEffect(() => {
    pendingInvitation().then(
      (code) => setForm((current) => (current.code ? current : { ...current, code })),
      () => undefined,
    );
  }, []);

  const change = (field: keyof RegistrationForm, typed: string) => {
    const text = field === 'code' ? invitationDigits(typed) : typed;
    setForm((current) => ({ ...current, [field]: text }));
    // What was wrong with the field is out of date.
    if (notice?.field === field) setNotice(null);
  };

  const attempt = async (method: SignInMethod, work: () => Promise<void>) => {
    running.current = true;
    setBusy(method);
    setNotice(null);
    try {
      await work();
    } catch (error) {
      setNotice(noticeOf(error, method, english));
    } finally {
      running.current = false;
      setBusy(null);
    }
  };

  const registerByEmail = async () => {
    const user = await createAccount(form.email, form.password);
    setVerifying(true);
    setMailed(true);
    setForm((current) => ({ ...current, password: '', confirmation: '' }));
    try {
      await beginAccount(user);
    } catch {
      setMailed(false);
      setNotice({ text: 'Tu cuenta ya está creada, pero no pudimos enviarte el correo. Inténtalo de nuevo.' });
    }
  };

  const registerWithGoogle = async () => {
    const user = await createGoogleAccount();
    if (!user || user.emailVerified) return;
    setVerifying(true);
    setForm((current) => ({ ...current, email: user.email ?? '' }));
  };

  const register = (method: SignInMethod) => {
    if (running.current) return;
    const complaint = complaintAbout(form, consent, method);
    if (complaint) {
      setNotice(complaint);
      return;
    }
    void attempt(method, async () => {
      if (form.code) await saveInvitation(form.code);
      await (method === 'email' ? registerByEmail() : registerWithGoogle());
    });
  };

  const verify = (resend = false) => {
    if (running.current) return;
    void attempt('email', async () => {
      const user = auth.currentUser;
      if (!user || (await finishVerification(user))) {
        router.replace('/login');
        return;
      }
      if (!resend) {
        setNotice({ text: 'Abre el enlace de tu correo y vuelve a comprobar. Revisa también la carpeta de spam.' });
        return;
      }
      await sendVerificationMail(user);
      if (mailed) setNotice({ text: 'Te enviamos otro correo de verificación.' });
      setMailed(true);
    });
  };

  return { form, change, consent, setConsent, verifying, mailed, busy, notice, register, verify };
}

export type Registration = ReturnType<typeof useRegistration>;

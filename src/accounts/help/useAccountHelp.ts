import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useRef, useState } from 'react';
import { failureText } from '@/i18n/failureText';
import { appActivity } from '@/platform/device/appLifecycle';
import { newUuid } from '@/platform/device/uuid';
import { errorCode } from '@/platform/errorCode';
import { useAskBeforeClosing } from '@/platform/window/useAskBeforeClosing';
import { useWorking } from '@/shell/controls/useWorking';
import { accountHelpRequest, type HelpMessage } from './accountHelpRequest';

const READ_EVERY = 15_000;

const REFUSALS = {
  RESOURCE_EXHAUSTED: 'Demasiados intentos. Espera un momento y vuelve a probar.',
  PERMISSION_DENIED: 'Código incorrecto o caducado. Solicita uno nuevo.',
};

/**
 * From an address by a mailed code to a conversation with the support team. All of it is forgotten with the screen.
 */
export function useAccountHelp(firstEmail: string) {
  const [email, setEmail] = useState(firstEmail);
  const [code, setCode] = useState('');
  const [challengeId, setChallengeId] = useState('');
  const [sessionToken, setSessionToken] = useState('');
  const [messages, setMessages] = useState<readonly HelpMessage[]>([]);
  const [text, setText] = useState('');
  useAskBeforeClosing(text !== '');
  const [notice, setNotice] = useState('');
  const reading = useRef<Promise<void> | null>(null);
  const unsent = useRef<{ text: string; requestId: string } | null>(null);
  /** Goes up when the person turns back or leaves. Answers to what was asked before change nothing then. */
  const generation = useRef(0);

  useEffect(
    () => () => {
      generation.current += 1;
    },
    [],
  );

  const fetchMessages = useCallback(async () => {
    const noted = generation.current;
    try {
      const answer = await accountHelpRequest({ op: 'read', sessionToken });
      if (noted === generation.current) setMessages(answer.messages ?? []);
    } catch (error) {
      if (noted !== generation.current) return;
      if (errorCode(error) !== 'PERMISSION_DENIED') {
        setNotice('No se pudo actualizar la conversación.');
        return;
      }
      setSessionToken('');
      setMessages([]);
      setChallengeId('');
      setNotice('La sesión de soporte caducó. Verifica tu correo de nuevo.');
    }
  }, [sessionToken]);

  const read = useCallback(() => {
    reading.current ??= fetchMessages().finally(() => {
      reading.current = null;
    });
    return reading.current;
  }, [fetchMessages]);

  useFocusEffect(
    useCallback(() => {
      if (!sessionToken) return;
      void read();
      const timer = setInterval(() => {
        if (appActivity() === 'active') void read();
      }, READ_EVERY);
      return () => clearInterval(timer);
    }, [sessionToken, read]),
  );

  /** `request` asks the server and gives what its answer changes on the screen. */
  const { working: busy, run } = useWorking(async (request: () => Promise<() => unknown>) => {
    setNotice('');
    const noted = generation.current;
    try {
      const show = await request();
      if (noted === generation.current) await show();
    } catch (error) {
      if (noted !== generation.current) return;
      setNotice(failureText(error, 'No se pudo completar. Inténtalo nuevamente.', REFUSALS));
    }
  });

  const start = () =>
    run(async () => {
      const answer = await accountHelpRequest({ op: 'start', email });
      return () => {
        setChallengeId(answer.challengeId ?? '');
        setCode('');
        setNotice('Si ese correo tiene una cuenta, recibirás un código. Revisa también spam.');
      };
    });

  const verify = () =>
    run(async () => {
      const answer = await accountHelpRequest({ op: 'verify', challengeId, code });
      return () => {
        setSessionToken(answer.sessionToken ?? '');
        setCode('');
        setNotice('Correo verificado. Puedes conversar con administración sin iniciar sesión.');
      };
    });

  const send = () =>
    run(async () => {
      const message = text.trim();
      // The same text again is the same message, whose first answer may have been lost.
      if (unsent.current?.text !== message) unsent.current = { text: message, requestId: newUuid() };
      await accountHelpRequest({ op: 'message', sessionToken, ...unsent.current });
      return async () => {
        setText('');
        unsent.current = null;
        // One that runs already may have missed the message.
        await reading.current;
        await read();
      };
    });

  const turnBack = () => {
    generation.current += 1;
    setChallengeId('');
    setCode('');
    setNotice('');
    setSessionToken('');
    setMessages([]);
  };

  const changeEmail = (typed: string) => {
    setEmail(typed);
    setChallengeId('');
    setCode('');
  };

  return {
    step: sessionToken ? 'conversation' : challengeId ? 'code' : 'email',
    email,
    changeEmail,
    code,
    setCode,
    messages,
    text,
    setText,
    busy,
    notice,
    setNotice,
    start,
    verify,
    send,
    turnBack,
  } as const;
}

export type AccountHelp = ReturnType<typeof useAccountHelp>;

import { normalEmail } from '../auth/emailAddress.ts';
import { Refusal } from '../errors.ts';
import { text } from '../http/fields.ts';
import type { Callable } from './callable.ts';

export const sendWelcomeEmail: Callable = {
  name: 'sendWelcomeEmail',
  run({ project, account }, data) {
    // Only the caller's own address, or the function could be used to send spam.
    if (normalEmail(text(data, 'email', { max: 300 })) !== account.email) {
      throw new Refusal('PERMISSION_DENIED', 'Only the own address is written to.');
    }
    const sent = `serverWelcomeMails/${account.uid}`;
    if (project.store.get(sent)) return null;
    project.store.commit([{ kind: 'set', path: sent, fields: {} }]);
    project.outbox.send({
      to: account.email,
      subject: 'Te damos la bienvenida a Korvex',
      text: 'Tu cuenta ya existe. Verifica tu correo con el enlace que te enviamos aparte y crea tu perfil para empezar.',
    });
    return null;
  },
};

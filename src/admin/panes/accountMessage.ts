import { logFailure } from '@/platform/errorCode';
import { adminRequest } from '../adminRequest';
import { isRefusal } from '../changes';
import type { PendingRequest } from '../PendingRequest';

export interface AccountMessage {
  op: 'notice' | 'email';
  id: string;
  subject: string;
  text: string;
}

const DELIVERED = new Map<unknown, string>([
  ['created', 'Aviso guardado en el chat de soporte. La notificación respeta las preferencias del usuario.'],
  ['accepted', 'Correo aceptado por el proveedor. La entrega final depende del correo del usuario.'],
]);

/** Sends a message and resolves with the phrase that tells the outcome. Until it is delivered, it keeps its id. */
export async function sendAccountMessage(message: AccountMessage, pending: PendingRequest): Promise<string> {
  const requestId = pending.idFor({ ...message, subject: message.subject.trim(), text: message.text.trim() });
  try {
    const { status } = await adminRequest({ ...message, requestId });
    const delivered = DELIVERED.get(status);
    if (delivered) {
      pending.forget();
      return delivered;
    }
    return status === 'rejected'
      ? 'El proveedor rechazó el correo.'
      : 'No se confirmó el envío. No se reenviará automáticamente para evitar duplicados.';
  } catch (error) {
    logFailure('CONTACT ACCOUNT', error);
    return isRefusal(error, 'resource-exhausted')
      ? 'Se alcanzó el límite de mensajes. Inténtalo más tarde.'
      : 'No se pudo completar. Puedes reintentar el mismo mensaje.';
  }
}

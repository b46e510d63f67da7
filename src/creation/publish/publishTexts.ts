/*
 * Holds the Spanish wording for the three moments of publishing: what is still needed before,
 * which step is running, and how it ended. The tables are keyed by the types of the form and of
 * publishVideo, so a new gap or outcome doesn't compile until it has its text.
 */
import type { Gap, PublishForm } from './publishForm';
import type { PublishOutcome, PublishStep } from './publishVideo';

/**
 * Short hints for the footer; OUTCOMES words the same gaps again as a title and message.
 */
export const GAP_HINTS: Record<Gap, string> = {
  video: 'Agrega un video para continuar',
  title: 'Escribe un título de al menos 3 caracteres',
  category: 'Selecciona una categoría',
  topic: 'Selecciona un tema para continuar',
  length: 'El short debe durar hasta 3 minutos',
};

/**
 * Shared by the outcome table and the publish screen's refusal, so both say the same.
 */
export const EXPIRED = 'El video editado ya no está disponible. Edítalo otra vez.';
/**
 * Used for 'not-accepted' and 'not-uploaded' alike.
 */
const NOT_UPLOADED = ['No se pudo completar', 'No se pudo subir el video. Inténtalo nuevamente.'] as const;

/** Title and message of what the person is told in the end. */
const OUTCOMES: Record<PublishOutcome, readonly [title: string, message: string]> = {
  published: ['Video enviado', 'Tu video quedó pendiente de revisión. Aparecerá públicamente después de aprobarse.'],
  'signed-out': ['Inicia sesión', 'Necesitas iniciar sesión para publicar.'],
  video: ['Selecciona un video', 'Agrega un video antes de continuar.'],
  title: ['Título requerido', 'Escribe un título de al menos 3 caracteres.'],
  category: ['Selecciona una categoría', 'Elige dónde pertenece tu video.'],
  topic: ['Selecciona un tema', 'Elige una subcategoría para mejorar las recomendaciones.'],
  length: ['Duración del short', 'El short debe durar como máximo 3 minutos. Revisa el video en el editor.'],
  'not-accepted': NOT_UPLOADED,
  expired: ['No se pudo completar', EXPIRED],
  'not-uploaded': NOT_UPLOADED,
  'not-confirmed': [
    'No se pudo completar',
    'El video se subió, pero no pudimos confirmar todos los datos. Revisa tus publicaciones antes de intentarlo otra vez.',
  ],
};

/**
 * Stands apart from OUTCOMES because a short and a video share the outcome 'published'.
 */
const SHORT_PUBLISHED = [
  'Short enviado',
  'Tu short quedó pendiente de revisión. Aparecerá en Shorts después de aprobarse.',
] as const;

export function outcomeTexts(
  outcome: PublishOutcome,
  { isShort, isPrivate }: Pick<PublishForm, 'isShort' | 'isPrivate'>,
): readonly [title: string, message: string] {
  // Only success depends on the form; the other outcomes read the same for shorts, videos and
  // private posts.
  if (outcome !== 'published') return OUTCOMES[outcome];
  // Privacy replaces the message but not the title: a private short gets "Short enviado" with the
  // text that only its author will see it.
  const [title, message] = isShort ? SHORT_PUBLISHED : OUTCOMES.published;
  return [title, isPrivate ? 'Tu video quedó pendiente de revisión. Solo tú podrás verlo.' : message];
}

/**
 * Whatever is neither 'preparing' nor 'cover' is the upload of the video itself, the one step
 * whose text differs for a short.
 */
export function stepText(step: PublishStep, isShort: boolean): string {
  if (step === 'preparing') return 'Preparando publicación...';
  if (step === 'cover') return 'Guardando portada...';
  return isShort ? 'Subiendo short...' : 'Subiendo video...';
}

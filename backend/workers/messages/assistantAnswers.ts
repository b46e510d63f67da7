import { type PromptId, type ScreenActionId, SUPPORT_PROMPTS } from '../../../src/records/supportPrompts.ts';

type ActionId = PromptId | ScreenActionId;

/* Texts and labels are interface phrases (`src/i18n/phrases/`): the app translates them. */

const LABELS = {
  handoff: 'Hablar con soporte',
  resolved: 'Ya se resolvió',
  more_help: 'Sigue igual',
  new_issue: 'Tengo otra consulta',
  topic_upload: 'Subir un Short',
  topic_audio: 'No se escucha',
  topic_account: 'Mi cuenta',
  create_short: 'Grabar un Short',
  profile: 'Ver mi perfil',
  account_help: 'Recuperar el acceso',
  notification_settings: 'Preferencias de notificaciones',
  safety: 'Bloqueos y seguridad',
} satisfies Partial<Record<ActionId, string>>;

type Answer = readonly [text: string, actions: readonly (keyof typeof LABELS)[]];

const TOPICS = ['topic_upload', 'topic_audio', 'topic_account', 'handoff'] as const;

const ANSWERS: Readonly<Record<PromptId, Answer>> = {
  topic_upload: [
    'Graba o elige un video de hasta 3 minutos, ponle título y categoría, y deja la app abierta mientras se sube. Los demás lo verán en cuanto pase la revisión.',
    ['create_short', 'resolved', 'more_help'],
  ],
  topic_audio: [
    'Sube el volumen, comprueba que el video no esté silenciado y desconecta los audífonos Bluetooth. Si otros videos sí se oyen, puede que ese se haya publicado sin sonido.',
    ['resolved', 'more_help'],
  ],
  topic_account: [
    'Desde tu perfil cambias tu nombre, tu foto y tu usuario. Aquí tienes también el acceso a tu cuenta, tus bloqueos y tus avisos.',
    ['profile', 'account_help', 'safety', 'notification_settings'],
  ],
  more_help: [
    'Cierra la app por completo, revisa tu conexión y prueba otra vez. Si sigue igual, el equipo puede revisar tu caso.',
    ['handoff', 'resolved', 'new_issue'],
  ],
  resolved: ['¡Qué bien! Si surge algo más, aquí estoy.', ['new_issue']],
  new_issue: ['Claro. Elige un tema o cuéntame qué pasa.', TOPICS],
  handoff: [
    'Registré tu solicitud. El equipo te responderá en esta conversación. Mientras tanto, puedes añadir aquí todos los detalles.',
    ['new_issue'],
  ],
};

const GENERAL: Answer = [
  'Gracias por contármelo. Puedo guiarte en estos temas; para cualquier otro, pide que el equipo revise tu caso.',
  TOPICS,
];

/** What the assistant says to a message of the user. */
export function answerTo(message: unknown): { text: string; actions: { id: string; label: string }[] } {
  const ids = Object.keys(SUPPORT_PROMPTS) as PromptId[];
  const prompt = ids.find((id) => SUPPORT_PROMPTS[id] === message);
  const [text, actions] = prompt ? ANSWERS[prompt] : GENERAL;
  return { text, actions: actions.map((id) => ({ id, label: LABELS[id] })) };
}

/** The canned messages of the support chat, by action id. They are stored in Spanish, and the assistant knows them so. */
export const SUPPORT_PROMPTS = {
  handoff: 'Quiero hablar con el equipo de soporte',
  resolved: 'Ya se resolvió',
  more_help: 'Sigue igual',
  new_issue: 'Tengo otra consulta',
  topic_upload: 'Necesito ayuda para subir un Short',
  topic_audio: 'No se escucha el video',
  topic_account: 'Necesito ayuda con mi cuenta',
} as const;

export type PromptId = keyof typeof SUPPORT_PROMPTS;

export function isPrompt(text: string): boolean {
  return Object.values<string>(SUPPORT_PROMPTS).includes(text);
}

/** The actions that open a screen instead. */
export type ScreenActionId =
  'create_short' | 'profile' | 'account_help' | 'notification_settings' | 'safety' | 'appearance';

export function isPromptId(id: string): id is PromptId {
  return Object.hasOwn(SUPPORT_PROMPTS, id);
}

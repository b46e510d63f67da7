import { uiText } from '@/i18n/uiText';
import { isPrompt } from '@/records/supportPrompts';

/** The assistant and its buttons speak in phrases of the app. People's words stay as they wrote them. */
export function supportText(text: string, byAssistant: boolean): string {
  return byAssistant || isPrompt(text) ? uiText(text) : text;
}

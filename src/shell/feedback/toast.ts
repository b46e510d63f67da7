import { type FailureTexts, failureText } from '@/i18n/failureText';
import { uiText, type Wording } from '@/i18n/uiText';
import { logFailure } from '@/platform/errorCode';
import { announce } from '@/platform/window/announce';
import { Store } from '@/state/Store';

export type ToastType = 'success' | 'error' | 'info';

export interface Toast {
  id: number;
  message: Wording;
  type: ToastType;
}

export const shownToast = new Store<Toast | null>(null);

let lastId = 0;

/** Shows a short message near the bottom, above pages, sheets and full-screen windows. It replaces the one before. */
export function showToast(message: Wording, type: ToastType = 'success'): void {
  lastId += 1;
  shownToast.set({ id: lastId, message, type });
  // Not where it is drawn: a window that opens or closes draws it anew.
  announce(uiText(message));
}

/** Logs a failure under the tag and tells the user. `failureText` tells how the text is chosen. */
export function showFailure(tag: string, error: unknown, fallback?: string, texts?: FailureTexts): void {
  logFailure(tag, error);
  showToast(failureText(error, fallback, texts), 'error');
}

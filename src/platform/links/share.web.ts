import { copyText } from '../device/clipboard';
import { showAlert } from '../window/alert';
import type * as Native from './share';
import { shareText } from './shareText';

/** The browser's own share sheet where there is one; else the link goes to the clipboard, and the person is told. */
export const share: typeof Native.share = async (content) => {
  if ('share' in navigator) {
    try {
      await navigator.share({ title: content.title, text: shareText(content) });
      return 'shared';
    } catch (error) {
      if (error instanceof DOMException && error.name === 'AbortError') return 'dismissed';
    }
  }
  const link = content.url || shareText(content);
  await copyText(link);
  showAlert('Enlace copiado', link);
  return 'shared';
};

import type * as Native from './shareSheet';
import { shareText } from './shareText';

export const openShareSheet: typeof Native.openShareSheet = async (content) => {
  if (!('share' in navigator)) return 'unavailable';
  try {
    await navigator.share({ title: content.title, text: shareText(content) });
    return 'shared';
  } catch (error) {
    return error instanceof DOMException && error.name === 'AbortError' ? 'dismissed' : 'unavailable';
  }
};

import { isSecureMediaAddress } from '../media/mediaAddress';
import type { PageCommand } from './webView.types';

/** Whether a web view may load an address: https, the empty page, or the local backend in a build that uses it. */
export function mayLoad(address: string): boolean {
  return address === 'about:blank' || isSecureMediaAddress(address);
}

/** Whether a message came from the expected page. Android names only the sender's origin, so the shown page counts too. */
export function isFromPage(expected: string, sender: string, shown: string): boolean {
  return sender === expected || (shown === expected && sender === new URL(expected).origin);
}

export function commandScript({ call: { name, argument } }: PageCommand): string {
  const target = `window[${JSON.stringify(name)}]`;
  return `if (typeof ${target} === 'function') ${target}(${JSON.stringify(argument)}); true;`;
}

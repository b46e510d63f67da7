export interface Shareable {
  title?: string;
  message?: string;
  /** A link. It may stand in the message already. */
  url?: string;
}

/** Message and link in one text, the link once: not every system passes a separate link on. */
export function shareText({ message = '', url = '' }: Shareable): string {
  if (!url || message.includes(url)) return message;
  return message ? `${message}\n${url}` : url;
}

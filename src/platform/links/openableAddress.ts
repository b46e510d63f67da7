const OPENABLE = /^(https?:\/\/|mailto:|tel:)/i;

/** Links are user input: schemes that could run code or reach into other apps are refused. */
export function openableAddress(address: string): string {
  const trimmed = address.trim();
  if (!OPENABLE.test(trimmed)) throw new Error('address-not-allowed');
  return trimmed;
}

/** The address that starts a mail with its fields filled in. */
export function mailAddress(to: string, subject = '', body = ''): string {
  const fields = Object.entries({ subject, body }).filter(([, value]) => value !== '');
  const query = fields.map(([name, value]) => `${name}=${encodeURIComponent(value)}`).join('&');
  return `mailto:${to}${query ? `?${query}` : ''}`;
}

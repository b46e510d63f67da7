import type { TextFieldProps } from '@/shell/controls/TextField';

/** What every field for an e-mail address has. */
export const emailField = {
  icon: 'mail-outline',
  keyboardType: 'email-address',
  autoCapitalize: 'none',
  autoCorrect: false,
  autoComplete: 'email',
} as const satisfies Partial<TextFieldProps>;

/** Only the rough form: whether the address exists, the server decides. */
export function isEmailAddress(text: string): boolean {
  return /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text);
}

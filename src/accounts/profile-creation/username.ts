/** The username that a typed text stands for. */
export function normalizedUsername(typed: string): string {
  return typed.replace(/[^A-Za-z0-9._]/g, '').toLowerCase();
}

/** The letters and digits of a name, without accents. */
export function usernameFromName(name: string): string {
  return name
    .normalize('NFD')
    .replace(/[^A-Za-z0-9]/g, '')
    .toLowerCase();
}

export function usernameSuggestions(name: string): string[] {
  const base = usernameFromName(name);
  return base ? [base, `${base}official`, `${base}_tv`, `${base}live`] : [];
}

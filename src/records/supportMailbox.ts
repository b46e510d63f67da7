/** Where people write when the app itself can't help them. */
export const SUPPORT_EMAIL = process.env.EXPO_PUBLIC_SUPPORT_EMAIL || 'soporte@korvex.example';

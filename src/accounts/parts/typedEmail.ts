import { userStore } from '@/services/session';

/** The address on the login page. The page for a forgotten password goes on with it, and a new account sets its own. */
export const typedEmail = userStore('');

import { userStore } from '@/services/session';

/** The address typed on the login page. The page for a forgotten password goes on with it. */
export const typedEmail = userStore('');

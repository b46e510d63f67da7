import { userStore } from '@/services/session';

/** The address typed on the login page. The page for a forgotten password goes on with it, and so does who has just registered. */
export const typedEmail = userStore('');

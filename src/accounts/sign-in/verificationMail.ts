import { sendEmailVerification, type User } from 'firebase/auth';
import { hostingOrigin } from '@/platform/buildSettings';

/** The link opens in the browser and ends on a page that sends the person back to the app. */
export function sendVerificationMail(user: User): Promise<void> {
  return sendEmailVerification(user, { url: `${hostingOrigin()}/verify-email.html`, handleCodeInApp: false });
}

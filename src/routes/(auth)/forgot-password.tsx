export { ForgotPasswordScreen as default } from '@/accounts/password-reset/ForgotPasswordScreen';

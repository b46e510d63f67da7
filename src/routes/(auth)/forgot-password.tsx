export { ForgotPassword as default } from '@/accounts/password-reset/ForgotPassword';

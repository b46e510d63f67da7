export { CreateUsername as default } from '@/accounts/onboarding/CreateUsername';

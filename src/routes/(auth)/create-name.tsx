export { CreateName as default } from '@/accounts/onboarding/CreateName';

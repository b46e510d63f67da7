export { CreateNameScreen as default } from '@/accounts/onboarding/CreateNameScreen';

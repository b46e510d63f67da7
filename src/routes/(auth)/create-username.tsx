export { CreateUsernameScreen as default } from '@/accounts/onboarding/CreateUsernameScreen';

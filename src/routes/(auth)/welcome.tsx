export { WelcomeScreen as default } from '@/accounts/onboarding/WelcomeScreen';

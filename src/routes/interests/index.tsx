export { InterestsScreen as default } from '@/accounts/interests/InterestsScreen';

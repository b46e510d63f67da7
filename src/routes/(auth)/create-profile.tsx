export { CreateProfileScreen as default } from '@/accounts/profile-creation/CreateProfileScreen';

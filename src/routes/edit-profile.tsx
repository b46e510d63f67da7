export { EditProfileScreen as default } from '@/profiles/edit/EditProfileScreen';

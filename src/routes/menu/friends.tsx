export { FriendsScreen as default } from '@/profiles/people/FriendsScreen';

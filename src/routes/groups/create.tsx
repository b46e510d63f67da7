export { CreateGroupScreen as default } from '@/community/groups/create/CreateGroupScreen';

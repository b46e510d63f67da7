export { GroupsScreen as default } from '@/community/groups/list/GroupsScreen';

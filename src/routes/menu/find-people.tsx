export { FindPeopleScreen as default } from '@/profiles/people/FindPeopleScreen';

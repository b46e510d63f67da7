export { CreatorsScreen as default } from '@/profiles/creators/CreatorsScreen';

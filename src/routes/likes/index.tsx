import { LikesScreen } from '@/search/LikesScreen';

export default function LikesRoute() {
  return <LikesScreen />;
}

import { useLocalSearchParams } from 'expo-router';
import { TopicsScreen } from '@/accounts/interests/TopicsScreen';

export default function InterestsTopicsRoute() {
  const { categories = '' } = useLocalSearchParams<{ categories?: string }>();
  return <TopicsScreen categories={categories} />;
}

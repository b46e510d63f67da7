import { useLocalSearchParams } from 'expo-router';
import { TopicsScreen } from '@/accounts/interests/TopicsScreen';
import { firstParam } from '@/platform/links/firstParam';

export default function InterestsTopicsRoute() {
  return <TopicsScreen categories={firstParam(useLocalSearchParams().categories) ?? ''} />;
}

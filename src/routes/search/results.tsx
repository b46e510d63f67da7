import { useLocalSearchParams } from 'expo-router';
import { firstParam } from '@/platform/links/firstParam';
import { SearchResultsScreen } from '@/search/results/SearchResultsScreen';

export default function SearchResultsRoute() {
  const { q, tab } = useLocalSearchParams<{ q?: string | string[]; tab?: string }>();
  const query = firstParam(q) ?? '';
  return <SearchResultsScreen query={query.trim()} firstTab={tab === 'users' ? 'users' : 'all'} />;
}

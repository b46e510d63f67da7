import { useLocalSearchParams } from 'expo-router';
import { SearchResultsScreen } from '@/search/results/SearchResultsScreen';

export default function SearchResultsRoute() {
  const { q, tab } = useLocalSearchParams<{ q?: string | string[]; tab?: string }>();
  const [query = ''] = [q].flat();
  return <SearchResultsScreen query={query.trim()} firstTab={tab === 'users' ? 'users' : 'all'} />;
}

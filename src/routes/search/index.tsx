import { SearchScreen } from '@/search/typing/SearchScreen';

export default function SearchRoute() {
  return <SearchScreen />;
}

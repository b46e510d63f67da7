import { ComingScreen } from '@/start/ComingScreen';

export default function SearchResultsRoute() {
  return <ComingScreen />;
}

import { ComingScreen } from '@/shell/start/ComingScreen';

export default function SearchResultsRoute() {
  return <ComingScreen />;
}

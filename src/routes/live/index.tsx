import { LiveScreen } from '@/search/LiveScreen';

export default function LiveRoute() {
  return <LiveScreen />;
}

import { ActivityScreen } from '@/activity/inbox/ActivityScreen';

export default function ActivityRoute() {
  return <ActivityScreen />;
}

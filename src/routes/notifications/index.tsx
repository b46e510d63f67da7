import { Redirect } from 'expo-router';

export default function NotificationsRoute() {
  return <Redirect href="/(tabs)/activity" />;
}

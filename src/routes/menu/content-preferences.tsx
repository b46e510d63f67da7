import { ContentPreferencesScreen } from '@/settings/ContentPreferencesScreen';

export default function MenuContentPreferencesRoute() {
  return <ContentPreferencesScreen />;
}

import { Tabs } from '@/shell/controls/Tabs';

const TOPICS = [
  { key: 'forYou', label: 'Para ti', icon: 'sparkles' },
  { key: 'following', label: 'Siguiendo', icon: 'people' },
  { key: 'challenges', label: 'Retos', icon: 'trophy' },
  { key: 'events', label: 'Eventos', icon: 'calendar' },
] as const;

export function CommunityTabs({
  selectedTab,
  onTabChange,
}: {
  selectedTab: string;
  onTabChange: (id: string) => void;
}) {
  return <Tabs<string> tabs={TOPICS} chosen={selectedTab} onChoose={onTabChange} />;
}

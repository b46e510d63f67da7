import { CommunityRulesScreen } from '@/settings/help/CommunityRulesScreen';

export default function MenuCommunityRoute() {
  return <CommunityRulesScreen />;
}

import { AboutScreen } from '@/settings/help/AboutScreen';

export default function MenuAboutRoute() {
  return <AboutScreen />;
}

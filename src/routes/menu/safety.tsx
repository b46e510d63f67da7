import { SafetySettings } from '@/settings/safety/SafetySettings';

export default function SafetyRoute() {
  return <SafetySettings />;
}

import { LanguageScreen } from '@/settings/language/LanguageScreen';

export default function MenuLanguageRoute() {
  return <LanguageScreen />;
}

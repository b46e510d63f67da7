import { RateApp } from '@/settings/help/RateApp';

export default function MenuRateRoute() {
  return <RateApp />;
}

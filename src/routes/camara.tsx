import { Redirect } from 'expo-router';

export default function CamaraRoute() {
  return <Redirect href="/create" />;
}

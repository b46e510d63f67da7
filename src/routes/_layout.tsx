import { RootLayout } from '@/start/RootLayout';

/**
 * The pages that most visits lead to. It must be their route files: for one that hasn't arrived React shows the
 * fallback, and keeps it for 300 ms however fast the code comes.
 */
const LIKELY_PAGES = [
  () => Promise.all([import('./video/[id]'), import('./video/videoDetailV2')]),
  () => import('./(tabs)/community'),
  () => import('./user/[uid]'),
];

export default function RootRoute() {
  return <RootLayout likelyPages={LIKELY_PAGES} />;
}

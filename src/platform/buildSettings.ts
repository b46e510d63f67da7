import { withoutHalves } from '@/records/names';
import { servingOrigin } from './servingOrigin';

export interface FirebaseSettings {
  apiKey: string;
  authDomain: string;
  projectId: string;
  storageBucket: string;
  messagingSenderId: string;
  appId: string;
}

/** The project that the local backend serves when nobody names another one. */
const LOCAL_PROJECT = 'korvex-local';

// Metro replaces only whole `process.env.EXPO_PUBLIC_…` expressions: no loops, no destructuring here.
const hosted: FirebaseSettings = {
  apiKey: process.env.EXPO_PUBLIC_FIREBASE_API_KEY ?? '',
  authDomain: process.env.EXPO_PUBLIC_FIREBASE_AUTH_DOMAIN ?? '',
  projectId: process.env.EXPO_PUBLIC_FIREBASE_PROJECT_ID ?? '',
  storageBucket: process.env.EXPO_PUBLIC_FIREBASE_STORAGE_BUCKET ?? '',
  messagingSenderId: process.env.EXPO_PUBLIC_FIREBASE_SENDER_ID ?? '',
  appId: process.env.EXPO_PUBLIC_FIREBASE_APP_ID ?? '',
};

const isHosted = hosted.apiKey !== '' && hosted.projectId !== '';

/** An address to which paths are added, so without a slash at its end. Undefined for an empty setting too. */
function baseAddress(setting: string | undefined): string | undefined {
  return setting?.trim().replace(/\/+$/, '') || undefined;
}

/** Where the local backend is reached, or null in a build that talks to a hosted project. */
export function localBackendOrigin(): string | null {
  if (isHosted) return null;
  return baseAddress(process.env.EXPO_PUBLIC_LOCAL_BACKEND) ?? servingOrigin();
}

export function firebaseSettings(): FirebaseSettings {
  if (isHosted) return hosted;
  return {
    apiKey: `local-key-${LOCAL_PROJECT}`,
    authDomain: 'localhost',
    projectId: LOCAL_PROJECT,
    storageBucket: `${LOCAL_PROJECT}.local-bucket`,
    messagingSenderId: '0',
    appId: 'local',
  };
}

/** Whether the app offers the songs of Apple Music, and from which country's catalogue. */
export const appleMusic = {
  enabled: process.env.EXPO_PUBLIC_APPLE_MUSIC === 'on',
  storefront: process.env.EXPO_PUBLIC_APPLE_MUSIC_STOREFRONT || 'us',
};

/** The origin of shared links and of the legal pages. */
export function webOrigin(): string {
  return baseAddress(process.env.EXPO_PUBLIC_WEB_ORIGIN) ?? hostingOrigin();
}

/** The app's page in a store, to which a shared story leads. */
export function storeListing(): string {
  return process.env.EXPO_PUBLIC_STORE_LISTING || webOrigin();
}

/** Where verification mails send people back to: the project's own web hosting. */
export function hostingOrigin(): string {
  return localBackendOrigin() ?? `https://${hosted.authDomain}`;
}

/** The base address of the content API, without a slash at its end. */
export function contentApiBase(): string {
  const configured = baseAddress(process.env.EXPO_PUBLIC_CONTENT_API);
  if (configured) return configured;
  const local = localBackendOrigin();
  return local ? `${local}/veskApi` : `https://us-central1-${hosted.projectId}.cloudfunctions.net/veskApi`;
}

/** The page on which people watch, and report, a YouTube video. */
export function youTubeWatchAddress(id: string): string {
  return `${process.env.EXPO_PUBLIC_YOUTUBE_WATCH_PAGE ?? 'https://www.youtube.com/watch'}?v=${id}`;
}

/** A picture for somebody who has none, drawn from the name. Empty in a hosted build that names no such service. */
export function avatarByName(name: string): string {
  const service = baseAddress(process.env.EXPO_PUBLIC_AVATAR_SERVICE) ?? localAddress('/avatar');
  return (
    service && `${service}/api/?name=${encodeURIComponent(withoutHalves(name))}&background=6D28FF&color=fff&bold=true`
  );
}

/** The script that drives PeerTube's embed player. The default hash is that of `@peertube/embed-api` 0.2.0. */
export function peerTubePlayerScript(): { address: string; integrity: string } {
  return {
    address: process.env.EXPO_PUBLIC_PEERTUBE_SCRIPT ?? localAddress('/peertube/player.min.js'),
    integrity:
      process.env.EXPO_PUBLIC_PEERTUBE_SCRIPT_HASH ??
      'sha384-kXjD2ZvehEWWqnOUcWP1vEk7G0E8CGUftb8mQKPxsHVp523DqKI4FXfWMrnLWFqO',
  };
}

function localAddress(path: string): string {
  const origin = localBackendOrigin();
  return origin === null ? '' : origin + path;
}

export function youTubeChannelAddress(id: string): string {
  return `${baseAddress(process.env.EXPO_PUBLIC_YOUTUBE_ORIGIN) ?? 'https://www.youtube.com'}/channel/${id}`;
}

/** The only hosts from which the pictures of YouTube channels are loaded. */
export function youTubeAvatarHosts(): string[] {
  const hosts = process.env.EXPO_PUBLIC_YOUTUBE_AVATAR_HOSTS ?? 'yt3.ggpht.com,yt3.googleusercontent.com,yt4.ggpht.com';
  return hosts.split(',');
}

/** The address of a server function that is called by plain HTTPS, without signing in. */
export function functionAddress(name: string): string {
  const { projectId } = firebaseSettings();
  const local = localBackendOrigin();
  return local
    ? `${local}/${projectId}/us-central1/${name}`
    : `https://us-central1-${projectId}.cloudfunctions.net/${name}`;
}

/** The last line of the about page, the same in every language. */
export const ABOUT_CLOSING_LINE = process.env.EXPO_PUBLIC_ABOUT_LINE || '© Korvex';

/** The native ad unit of Google Mobile Ads. Without one, phones request no ads. */
export const NATIVE_AD_UNIT = process.env.EXPO_PUBLIC_NATIVE_AD_UNIT ?? '';

export const googleClientIds = {
  web: process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID ?? '',
  ios: process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID ?? '',
};

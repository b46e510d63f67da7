import { globSync } from 'node:fs';
import type { AccountWish, SignIn, TestBackend } from './backend.ts';

/** Accounts for the pages that the demo's own user can't reach. */
const ACCOUNTS = {
  owner: { staff: 'owner' },
  withoutTerms: { profile: null },
  withoutProfile: { profile: { isProfileComplete: false, profileSetupCompleted: false, profileCompleted: false } },
  withoutInterests: { profile: { onboardingInterestsCompleted: false } },
} satisfies Record<string, Omit<AccountWish, 'uid'>>;

export type Visitor = 'signedOut' | 'demo' | keyof typeof ACCOUNTS;

interface Opening {
  /** Values for the route's `[segments]`; the others become its query. */
  params?: Record<string, string>;
  /** The demo's user, unless named. */
  as?: Visitor;
  /** The path on which a route that redirects ends. */
  landsOn?: string;
}

/**
 * How to open the routes that need more than their address, by their file in src/routes. Parameters name records of
 * the demo (backend/seed). A list opens a route in several ways.
 */
const OPENINGS: Record<string, Opening | Opening[]> = {
  '(auth)/create-name': { landsOn: '/' },
  '(auth)/create-profile': { as: 'withoutProfile' },
  '(auth)/create-username': { landsOn: '/' },
  '(auth)/forgot-password': { as: 'signedOut' },
  '(auth)/intro': { landsOn: '/' },
  '(auth)/login': [{ as: 'signedOut' }, { landsOn: '/' }],
  '(auth)/register': { as: 'signedOut' },
  '(auth)/splash': { landsOn: '/' },
  '(auth)/welcome': { landsOn: '/' },
  '+not-found': [{ landsOn: '/' }, { as: 'signedOut', landsOn: '/login' }],
  'account-help': { as: 'signedOut' },
  'edit-video': [{}, { params: { id: 'mi-primera-mezcla' } }],
  'content/watch': { params: { id: 'youtube:tWZKlWLvY0i' } },
  'followers/[uid]': { params: { uid: 'nia' } },
  'following/[uid]': { params: { uid: 'nia', type: 'following' } },
  'groups/[id]': [{ params: { id: 'maquetas-a-medias' } }, { params: { id: 'taller-de-creadores' } }],
  'interests/index': { as: 'withoutInterests' },
  'interests/topics': { as: 'withoutInterests', params: { categories: 'music,gaming' } },
  'invite/[code]': { params: { code: 'missing' }, landsOn: '/menu/invite-friends' },
  'manage-post/[id]': { params: { id: 'pregunta-de-guitarra' } },
  'menu/admin': { as: 'owner' },
  'menu/chat': [{}, { params: { chatId: 'alex_nia' } }],
  'menu/moderator/reports': { as: 'owner' },
  'music/musicDetail': { params: { trackId: '1001' }, landsOn: '/video/videoDetailV2' },
  'notifications/index': { landsOn: '/activity' },
  'post/[id]': { params: { id: 'el-gato-productor' } },
  'search/results': [{ params: { q: 'piano' } }, { params: { tab: 'users' } }],
  'shorts/[id]': [{ params: { id: 'ritmo-uno' } }, { params: { id: 'feed' } }],
  splash: { landsOn: '/' },
  'stories/[id]': { params: { id: 'historia-nia-ensayo' } },
  'terms-consent': { as: 'withoutTerms' },
  'user/[uid]': [{ params: { uid: 'nia' } }, { params: { uid: 'missing' } }],
  'video-cover': { params: { video: '/media/piano.mp4' } },
  'video-editor': [{}, { params: { video: '/media/piano.mp4' } }],
  'video-trim': [{}, { params: { video: '/media/piano.mp4' } }],
  'video/[id]': { params: { id: 'lluvia-en-la-ventana' } },
  'video/videoDetailV2': { params: { id: 'el-bosque-sin-perder-una-moneda' } },
};

export interface Visit {
  route: string;
  /** As a link has it: "/create". */
  address: string;
  /** With its route group, which tells "/(tabs)/create" from "/create". */
  href: string;
  as: Visitor;
  landsOn: string;
}

/** The visits to every route, by visitor. `ROUTES=video/,menu/chat` keeps the routes whose file has one of these texts. */
export function visitsByVisitor(): [Visitor, Visit[]][] {
  const routes = globSync('**/*.tsx', { cwd: 'src/routes' })
    .map((file) => file.replaceAll('\\', '/').replace(/\.tsx$/, ''))
    .filter((route) => !route.endsWith('_layout'));
  const stale = Object.keys(OPENINGS).find((route) => !routes.includes(route));
  if (stale) throw new Error(`OPENINGS names "${stale}", which is no route.`);

  const wanted: string[] = process.env.ROUTES?.split(',') ?? [''];
  const visits = routes
    .filter((route) => wanted.some((text) => route.includes(text)))
    .sort()
    .flatMap((route) => [OPENINGS[route] ?? {}].flat().map((opening) => visitOf(route, opening)));
  const visitors = new Set(visits.map((visit) => visit.as));
  return [...visitors].map((visitor) => [visitor, visits.filter((visit) => visit.as === visitor)]);
}

function visitOf(route: string, { params, as = 'demo', landsOn }: Opening): Visit {
  const query = new URLSearchParams(params);
  const grouped = `/${route}`
    .replace('+not-found', 'no/such/page')
    .replace(/\/index$/, '')
    .replace(/\[(\w+)\]/g, (_, name: string) => {
      const value = query.get(name);
      if (!value) throw new Error(`Give "${route}" its parameter "${name}" in OPENINGS.`);
      query.delete(name);
      return value;
    });
  const path = grouped.replace(/\/\(\w+\)/g, '') || '/';
  const search = query.size > 0 ? `?${query}` : '';
  return { route, address: path + search, href: (grouped || '/') + search, as, landsOn: landsOn ?? path };
}

/** Fills the backend with the demo and the accounts above. Returns how each visitor signs in. */
export async function prepareVisitors(backend: TestBackend): Promise<Partial<Record<Visitor, SignIn>>> {
  const demo = await backend.resetToWholeDemo();
  const others = Object.entries(ACCOUNTS).map(async ([name, wish]) => [
    name,
    await backend.account({ uid: name.toLowerCase(), ...wish }),
  ]);
  return { demo, ...Object.fromEntries(await Promise.all(others)) };
}

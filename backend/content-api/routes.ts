import { asRefusal, Refusal } from '../errors.ts';
import { type Exchange, type Route, sendJson } from '../http/exchange.ts';
import { sendFramedPage } from '../pages/framedPage.ts';
import { LOCAL_PROJECT, type Project, type Projects } from '../project.ts';
import { contentItem, feedPage, recommendationsFor } from './content.ts';
import { searchSongs, songCharts, songWithId } from './music.ts';
import { playerPage } from './playerPage.ts';

const LONGEST_SEARCH = 150;
const LARGEST_PAGE = 50;

/** Songs, videos and live streams of outside providers, as the app asks for them. */
export function contentApiRoutes(projects: Projects): Route[] {
  const route = (name: string, path: RegExp, answer: (project: Project, exchange: Exchange) => object): Route => ({
    method: 'GET',
    path,
    async handle(exchange) {
      const { request, response } = exchange;
      try {
        const project = projects.get(LOCAL_PROJECT);
        // Nobody has to be signed in, but a token that comes along has to be good.
        project.accounts.callerOf(request.headers.authorization);
        sendJson(response, 200, await project.faults.around(`content/${name}`, () => answer(project, exchange)));
      } catch (error) {
        const { httpStatus, status, message } = asRefusal(error);
        sendJson(response, httpStatus, { error: { message, code: status } });
      }
    },
  });
  return [
    route('charts', /^\/veskApi\/v1\/music\/charts$/, ({ origin }, { url }) =>
      songCharts(origin, wholeNumber(url.searchParams, 'limit', 20)),
    ),
    route('search', /^\/veskApi\/v1\/music\/search$/, ({ origin }, { url: { searchParams } }) =>
      searchSongs(origin, searchParams.get('q') ?? '', wholeNumber(searchParams, 'limit', 20)),
    ),
    route('songs', /^\/veskApi\/v1\/music\/songs\/(?<id>\d+)$/, ({ origin }, { params }) =>
      songWithId(origin, params.id ?? ''),
    ),
    route('feed', /^\/veskApi\/v1\/content\/feed$/, ({ store }, { url: { searchParams } }) =>
      feedPage(store, {
        category: searchParams.get('category') ?? 'all',
        source: searchParams.get('source') ?? 'all',
        search: (searchParams.get('q') ?? '').trim().slice(0, LONGEST_SEARCH),
        cursor: wholeNumber(searchParams, 'cursor', 0),
        limit: Math.min(wholeNumber(searchParams, 'limit', 20), LARGEST_PAGE),
      }),
    ),
    route('items', /^\/veskApi\/v1\/content\/items\/(?<id>[^/]+)$/, ({ store }, { params }) => ({
      item: contentItem(store, params.id ?? ''),
    })),
    route('recommendations', /^\/veskApi\/v1\/content\/recommendations$/, ({ store }, { url }) =>
      recommendationsFor(store, url.searchParams.get('id') ?? ''),
    ),
    {
      method: 'GET',
      path: /^\/veskApi\/v1\/content\/player$/,
      async handle({ response, url: { searchParams } }) {
        const { store, faults } = projects.get(LOCAL_PROJECT);
        const item = await faults.around('content/player', () => contentItem(store, searchParams.get('id') ?? ''));
        sendFramedPage(response, playerPage(item, searchParams.get('autoplay') === '1'));
      },
    },
  ];
}

function wholeNumber(query: URLSearchParams, name: string, otherwise: number): number {
  const value = query.get(name);
  if (value === null) return otherwise;
  if (!/^\d{1,9}$/.test(value)) throw new Refusal('INVALID_ARGUMENT', `"${name}" is no whole number.`);
  return Number(value);
}

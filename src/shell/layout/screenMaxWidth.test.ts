import { expect, test } from 'vitest';
import { screenMaxWidth } from './screenMaxWidth';

test.each([
  ['index', undefined],
  ['(auth)/login', undefined],
  ['menu/community', undefined],
  ['guardados/index', undefined],
  ['video/[id]', undefined],
  ['video-trim', undefined],
  ['videos', 1120],
  ['community', 800],
  ['profile', 1040],
  ['help/menu', 760],
  ['rewards/shop', 760],
  ['interests/index', 760],
  ['create/index', 960],
  ['search/index', 1120],
])('%s fills at most %s', (route, width) => expect(screenMaxWidth(route)).toBe(width));

/*
 * Checks the points for a pair of videos, the order they give a whole catalogue, and the choice of
 * what plays next. Expected scores are exact sums, so a change to any weight or stop word can show
 * up here.
 */
import { describe, expect, test } from 'vitest';
import { getRecommendationScore, playableNext, rankNextVideos } from './rankNextVideos';

const playable = (id: string, fields: object = {}) => ({
  id,
  compressedVideo: `https://media.example/${id}`,
  ...fields,
});

describe('how well a video follows another', () => {
  const current = {
    ...{ id: 'a', title: 'Fortnite temporada nueva victoria' },
    ...{ category: 'Gaming', subcategory: 'fortnite', tags: ['fortnite', 'victoria'] },
  };
  const related = {
    ...{ id: 'b', title: 'Victoria en Fortnite temporada 5' },
    ...{ category: 'juegos', subcategory: 'Fortnite', tags: ['fortnite'] },
  };

  // The related pair earns 70 for the title, 45 for the subcategory, 25 for the category ("juegos"
  // counts as "gaming"), 12 for one shared tag and 24 for three shared words: 176. A single shared
  // title word misses the title bonus and earns just 8.
  test.each([
    ['a related one', current, related, 176],
    ['the same artist, whatever the accents', { id: 'a', artist: 'Zoé' }, { id: 'b', artista: 'zoe' }, 120 + 8],
    ['two without an artist', { id: 'a' }, { id: 'b' }, 0],
    ['one word of the title', { id: 'a', title: 'Piano nocturno' }, { id: 'b', title: 'Piano' }, 8],
    ['only stop words', { id: 'a', title: 'The official video' }, { id: 'b', title: 'The official video' }, 0],
  ])('%s', (_, one, other, points) => {
    expect(getRecommendationScore(one, other)).toBe(points);
  });
});

test('the current video comes first, then what can be played: related, then new', () => {
  const current = { id: 'now', category: 'music' };
  const catalogue = [
    playable('old', { createdAt: 1 }),
    playable('new', { createdAt: { seconds: 2 } }),
    playable('related', { category: 'Música' }),
    playable('hidden', { videoHidden: true }),
    playable('now'),
    { id: 'without address' },
  ];
  // "related" leads with 25 points although it has no date; "new" and "old" tie at 0, so their
  // dates decide.
  expect(rankNextVideos(current, catalogue).map(({ id }) => id)).toEqual(['now', 'related', 'new', 'old']);
});

test('the player goes on with the best one not yet opened, never with a short', () => {
  const ranked = [playable('now'), playable('seen'), playable('short', { kind: 'short' }), playable('new')];
  // The first entry is dropped as the current video. "new" moves ahead of the better ranked "seen"
  // because it is unopened.
  expect(playableNext(ranked, new Set(['now', 'seen'])).map(({ id }) => id)).toEqual(['new', 'seen']);
  expect(playableNext(ranked, new Set(['now', 'seen', 'new'])).map(({ id }) => id)).toEqual(['seen', 'new']);
});

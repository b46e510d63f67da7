/*
 * Runs publishVideo against a local backend and checks the outcome together with the stored
 * records, the stored files and the announced uploads. Only the device's media access is replaced,
 * by a few files held in memory. Faults are ordered ahead of a step, or from inside onStep, to hit
 * a chosen moment. One Publication is kept through a test, so a second publish stands for the
 * author pressing the button again.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { normalizeSearchText } from '@/records/searchText';
import { auth, backend, enter, put, stored } from '@/testing/localBackend';
import { Reference, Timestamp } from '../../../backend/firestore/model';
import { eventually } from '../../../backend/testing/eventually';
import { JPEG } from '../../../backend/testing/mediaBytes';
import { readOwnVideo, saveVideoDetails } from '../edit-video/videoDetails';
import { Publication } from './Publication';
import type { PublishForm } from './publishForm';
import { type OnStep, type PublishStep, publishVideo } from './publishVideo';

/**
 * One byte for each character, which holds only for codes up to 255.
 */
const bytes = (text: string) => Uint8Array.from(text, (sign) => sign.charCodeAt(0));
const FILES: Record<string, { type: string; content: Uint8Array<ArrayBuffer> }> = {
  'file:///clip.mp4': { type: 'video/mp4', content: bytes('\0\0\0\x18ftypmp42 and some more bytes') },
  'file:///clip.mkv': { type: 'video/x-matroska', content: bytes('a film') },
  'file:///cover.jpg': { type: 'image/jpeg', content: JPEG },
};

/** The next transfer breaks off on its way. */
let breaksOff = false;

// Vitest lifts this call above the imports. That works because FILES and breaksOff are read only
// once a test opens or sends a file, when both have been set.
vi.mock('@/platform/media/localMedia', () => ({
  openLocalMedia: async (address: string) => {
    const file = FILES[address];
    // An address outside FILES fails on opening, as a file that has been removed would.
    if (!file) throw new Error('no such file');
    return {
      size: file.content.length,
      type: file.type,
      // Resolves to the bare status, so a refusal by the server comes back as a number, while a
      // broken connection throws. The tests need both kinds of failure.
      async send(to: string, { contentType }: { contentType: string }) {
        if (breaksOff) throw new TypeError('Network request failed');
        return (await fetch(to, { method: 'PUT', body: file.content, headers: { 'Content-Type': contentType } }))
          .status;
      },
    };
  },
}));

const { calls, faults, objects, review, store } = backend.project;

/**
 * A form without gaps, which each test changes where it needs to. With end at 0 the cut runs to
 * the end of the video: from 1000 to 12,500 ms, so 11.5 seconds are seen.
 */
const form: PublishForm = {
  isShort: false,
  isPrivate: false,
  video: { address: 'file:///clip.mp4', start: 1000, end: 0, length: 12_500 },
  cover: 'file:///cover.jpg',
  title: ' Gol de Ana ',
  description: 'En el último minuto #Fútbol #gol',
  category: 'Deportes',
  subcategory: 'Fútbol',
  commentsEnabled: true,
};

/**
 * Remembers the record's id and the finished uploads between two calls of publish.
 */
let publication: Publication;

async function publish(changes: Partial<PublishForm> = {}, onStep: OnStep = () => {}) {
  const outcome = await publishVideo({ ...form, ...changes }, publication, onStep);
  // Nobody waits for it, but it is written, and once.
  if (outcome === 'published') {
    // Waiting here also keeps this late write from landing in the next test's store. The count is
    // exactly 1, so a test can publish successfully only once.
    await eventually(() => expect(stored('users/ana')?.weeklyProgress).toMatchObject({ uploadVideos: 1 }));
  }
  return outcome;
}

function records() {
  return store.find({ collection: 'publicaciones' }).map(({ fields }) => fields);
}

/**
 * The data of each safetyAction call, in order. Comparing the whole list shows that a file was not
 * announced twice.
 */
function announcedUploads(): unknown[] {
  return calls.named('safetyAction').map(({ data }) => data);
}

// The backend is shared by the tests, so leftover faults, calls and records have to go before ana
// is put in and signed in again.
beforeEach(async () => {
  faults.clear();
  calls.clear();
  store.clear();
  // On hold, records stay pending until a test decides one itself.
  review.setMode('hold');
  put({ 'users/ana': { username: 'ana' } });
  await enter('ana');
  // A new one for each test, or an upload remembered from the last test would be skipped.
  publication = new Publication();
});

test('a published video holds everything that lists, search and the review look for', async () => {
  const steps: string[] = [];
  const outcome = await publish({}, (step) => steps.push(step));
  // The cover comes after the video: it is sent only once the video's record is complete.
  expect([outcome, ...steps]).toEqual(['published', 'preparing', 'video', 'cover']);

  const record = stored(`publicaciones/${publication.record.id}`);
  const uri = record?.videoUrl;
  const cover = record?.thumbnail;
  // Compares the whole record, so an extra field fails the test just as an absent one does. Each
  // spread groups fields that belong together, many of them the same value under several names.
  // The title is trimmed, trimEnd is the full 12,500 because the form has no end, and "#Fútbol" is
  // stored as "#futbol".
  expect(record).toEqual({
    ...{ contentType: 'video', kind: 'video', text: 'Gol de Ana', description: form.description },
    ...{ trimStart: 1000, trimEnd: 12_500, duration: 11.5, commentsEnabled: true },
    ...{ videoPath: uri, videoUrl: uri, video_url: uri, video: uri, originalVideoUrl: uri, compressedVideo: null },
    ...{ thumbnail: cover, customThumbnail: cover },
    customThumbnailPath: `user-thumbnails/ana/${publication.record.id}.jpg`,
    originalVideoPath: expect.stringMatching(/^users\/ana\/\d+-[0-9a-z]{7}\.mp4$/),
    ...{ processed: false, videoProcessingStatus: 'processing', uploadedAt: expect.any(Timestamp) },
    ...{ category: 'Deportes', categoria: 'Deportes', subcategory: 'Fútbol', subCategory: 'Fútbol' },
    ...{ subcategoria: 'Fútbol', genre: 'Fútbol', genero: 'Fútbol', game: 'Fútbol', juego: 'Fútbol' },
    ...{ hashtags: ['#futbol', '#gol'], hashtagsNormalized: ['futbol', 'gol'] },
    recommendationTopics: ['deportes', 'futbol', 'gol'],
    classification: {
      ...{ category: 'Deportes', subcategory: 'Fútbol', hashtags: ['futbol', 'gol'] },
      ...{ source: 'creator', version: 1 },
    },
    ...{ searchTitle: 'gol de ana', searchDescription: 'en el ultimo minuto #futbol #gol' },
    ...{ searchCategory: 'deportes', searchSubcategory: 'futbol' },
    searchKeywords: expect.arrayContaining(['gol de ana', 'minuto', '#futbol', 'deportes']),
    ...{ views: 0, likes: 0, shareCount: 0, reportCount: 0 },
    ...{ userRef: new Reference('users/ana'), createdAt: expect.any(Timestamp), moderation: { status: 'pending' } },
  });
  // The stored address is also the key of the uploaded file, so this proves that the record points
  // to a real file owned by ana.
  expect(objects.get(String(uri))).toMatchObject({ owner: 'ana', contentType: 'video/mp4' });
  expect(objects.get(String(cover))).toMatchObject({ owner: 'ana', contentType: 'image/jpeg' });
});

test('a video with a very long description in Korean can still be edited', async () => {
  // Gives 3300 different two-syllable words, because the second syllable moves on by one character
  // each time. Joined by spaces they make 9899 characters, far above LONGEST_DESCRIPTION, which
  // publishVideo itself doesn't check.
  const words = Array.from({ length: 3300 }, (_, index) => `한${String.fromCharCode(0xac00 + index)}`);
  expect(await publish({ description: words.join(' '), cover: null })).toBe('published');
  const video = await readOwnVideo(publication.record.id);
  if (!video) throw new Error('It is not there.');
  // Saving writes the search words again, so the edit has to cope with as many of them as the
  // first publishing did.
  await saveVideoDetails(video, { ...video, title: '새 제목' });
  const { title, searchKeywords } = stored(`publicaciones/${video.id}`) ?? {};
  expect(title).toBe('새 제목');
  // Both sides go through normalizeSearchText, as the stored words are in that form and not as
  // typed.
  expect(searchKeywords).toEqual(expect.arrayContaining(['새 제목', ...words].map(normalizeSearchText)));
});

describe('the next press goes on with the same record', () => {
  // The first row is an answer that refuses, the second a connection that throws. Both must leave
  // the same record behind.
  test.each([
    ['a refused upload', () => faults.order('storage/upload', { status: 'UNAVAILABLE' })],
    [
      'an upload that broke off',
      () => {
        breaksOff = true;
      },
    ],
  ])('after %s', async (_, disturb) => {
    disturb();
    expect(await publish()).toBe('not-uploaded');
    // Reset by hand, since beforeEach doesn't touch this flag; left on, it would break the next
    // press and the tests after it.
    breaksOff = false;
    // The record already exists when the upload fails, so it is marked as failed instead of being
    // removed.
    expect(records()).toEqual([expect.objectContaining({ videoProcessingStatus: 'error', videoUrl: null })]);
    expect(records()[0]).toHaveProperty('processingErrorAt');

    expect(await publish({ title: 'Otro título' })).toBe('published');
    // Still one record, now with the new title: the second press has overwritten the first one's
    // fields.
    expect(records()).toEqual([expect.objectContaining({ text: 'Otro título', videoProcessingStatus: 'processing' })]);
    // The time of the error must go as well, or a published video would still carry it.
    expect(records()[0]).not.toHaveProperty('processingErrorAt');
  });

  test('after the answer to its creation was lost', async () => {
    // With after, the write takes effect and only its answer is lost.
    faults.order('firestore/write', { after: true });
    // The upload hasn't begun at this point, so the outcome is 'not-uploaded' and not
    // 'not-confirmed'.
    expect(await publish()).toBe('not-uploaded');
    expect(await publish()).toBe('published');
    // The second press has to find the record that was in fact created, or there would be two.
    expect(records()).toHaveLength(1);
  });

  test('after the last answer was lost, without sending the video again', async () => {
    // The record has been created by the time of this step, so the fault hits the write that adds
    // the uploaded video to it.
    const loseAnswer: OnStep = (step) => step === 'video' && faults.order('firestore/write', { after: true });
    // The video is among the finished uploads, so the author is told to check first, and the
    // record isn't marked as failed.
    expect(await publish({}, loseAnswer)).toBe('not-confirmed');
    // Meanwhile others have seen it.
    review.decide(`publicaciones/${publication.record.id}`, 'approved');
    // Publishing again puts an approved record back to pending, because its details may have
    // changed since.
    expect(await publish()).toBe('published');
    expect(records()).toEqual([expect.objectContaining({ moderation: { status: 'pending' }, text: 'Gol de Ana' })]);
    // One video and one cover over both presses: the second took the video's address from the
    // first.
    expect(announcedUploads()).toEqual([
      expect.objectContaining({ contentType: 'video/mp4' }),
      expect.objectContaining({ contentType: 'image/jpeg' }),
    ]);
  });

  test('with another video, if one was picked', async () => {
    // The file's type is refused before anything is announced, as the next check shows.
    expect(await publish({ video: { address: 'file:///clip.mkv', start: 0, end: 0, length: 0 } })).toBe('not-accepted');
    expect(announcedUploads()).toEqual([]);
    // Here the server turns down an upload of an accepted type, which must lead to the same
    // outcome.
    faults.order('storage/upload', { status: 'INVALID_ARGUMENT' });
    expect(await publish()).toBe('not-accepted');
    expect(await publish()).toBe('published');
    // The duration is that of the MP4, so nothing of the refused file, whose length was 0, stays
    // in the record.
    expect(records()).toEqual([expect.objectContaining({ duration: 11.5, videoProcessingStatus: 'processing' })]);
  });
});

// The address is a web address on the backend itself, where nothing is stored under it. After the
// failure publishVideo asks for it with HEAD, and the 404 makes the outcome 'expired'.
test('an edited video that the server no longer has is told from a failed upload', async () => {
  const address = `${backend.project.origin}/renders/${backend.project.id}/0123/video.mp4`;
  expect(await publish({ video: { address, start: 0, end: 0, length: 1000 } })).toBe('expired');
});

test('a publication that is deleted while its video is on the way fails, and the next press begins a new one', async () => {
  // Taken before publishing, because the publication has another id once it begins anew.
  const path = `publicaciones/${publication.record.id}`;
  const remove: OnStep = (step) => step === 'video' && store.commit([{ kind: 'delete', path }]);
  expect(await publish({}, remove)).toBe('not-uploaded');
  // Marking the failure must not bring the deleted record back.
  expect(records()).toEqual([]);
  expect(await publish()).toBe('published');
  expect(records()).toEqual([expect.objectContaining({ videoProcessingStatus: 'processing' })]);
  expect(stored(path)).toBeUndefined();
});

// The second column is the step at which the fault is ordered. The refused upload is ordered
// before the record is written, the lost answer only afterwards, so that it misses the creation
// and hits the later change.
test.each<[string, PublishStep, { target: string; status?: 'UNAVAILABLE'; after?: boolean }]>([
  ['a refused upload', 'preparing', { target: 'storage/upload', status: 'UNAVAILABLE' }],
  ['a lost answer', 'video', { target: 'firestore/write', after: true }],
])('after %s, a publication that was deleted elsewhere is sent as a new one', async (_, at, { target, ...fault }) => {
  const path = `publicaciones/${publication.record.id}`;
  // Matches both 'not-uploaded' of the first row and 'not-confirmed' of the second.
  expect(await publish({}, (step) => step === at && faults.order(target, fault))).toMatch(/^not-/);
  store.commit([{ kind: 'delete', path }]);
  // In the second row the video had already arrived, and even so the deleted record must not be
  // taken up again.
  expect(await publish()).toBe('published');
  expect(records()).toEqual([expect.objectContaining({ videoProcessingStatus: 'processing' })]);
});

test('a cover that fails costs only the cover', async () => {
  // This address isn't in FILES, so opening it throws; addCover catches that, and the outcome
  // stays 'published'.
  expect(await publish({ cover: 'file:///gone.jpg' })).toBe('published');
  expect(records()).toEqual([expect.objectContaining({ thumbnail: null, moderation: { status: 'pending' } })]);
  expect(records()[0]).not.toHaveProperty('customThumbnail');
});

/**
 * Start and end at 0 mean that nothing is cut, so the length alone decides.
 */
const lasting = (length: number) => ({ address: 'file:///clip.mp4', start: 0, end: 0, length });

// Each row breaks one rule or just keeps it. The first has neither video nor title and must name
// the video, which is checked first. For a short, 180,500 ms is too long while 180,200 still
// passes, and an unplayable one fails at any length. The last row has a category that needs no
// topic and a title of exactly three characters.
test.each<[string, Partial<PublishForm>]>([
  ['video', { video: null, title: '' }],
  ['title', { title: ' Go ' }],
  ['category', { category: null }],
  ['topic', { subcategory: null }],
  ['length', { isShort: true, video: lasting(180_500) }],
  ['length', { isShort: true, video: { ...lasting(60_000), unplayable: true } }],
  ['published', { isShort: true, video: lasting(180_200), cover: null }],
  ['published', { category: 'Otros', subcategory: null, title: 'Gol', cover: null }],
])('%s: %j', async (outcome, changes) => {
  expect(await publish(changes)).toBe(outcome);
  // A gap is found before the first write, so a refused form leaves no record.
  expect(records()).toHaveLength(outcome === 'published' ? 1 : 0);
});

// The form has no gap here, so only the absent user can stop it.
test('nobody publishes without signing in', async () => {
  await auth.signOut();
  expect(await publish()).toBe('signed-out');
});

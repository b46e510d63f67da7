import type { Transaction } from 'firebase/firestore';
import { COLLECTIONS } from '@/records/collections';
import { textsOf } from '@/records/fields';
import { TITLES, titleOf } from '@/records/readers';
import { buildSearchKeywords, normalizeSearchText, searchPhrase } from '@/records/searchText';
import type { VideoFields } from '@/records/video';
import { withReview } from '@/services/data/moderatedAccess';
import { recordAt } from '@/services/data/records';
import { writeNow } from '@/services/data/writeNow';

/** Changes the user's video. The search then finds it by the texts that are stored, also those from another window. */
export async function changeVideo(id: string, changes: VideoFields): Promise<void> {
  const reference = recordAt(COLLECTIONS.videos, id);
  const write = async (transaction: Transaction) => {
    const stored = (await transaction.get(reference)).data();
    const search = searchFields({ ...stored, ...changes });
    transaction.update(reference, withReview(reference, { ...changes, ...search }));
  };
  await writeNow(write, { isRepeatable: true });
}

function searchFields(video: VideoFields): VideoFields {
  const { description, category, subcategory, hashtags } = video;
  const title = titleOf(video, TITLES.published);
  return {
    searchTitle: normalizeSearchText(title),
    searchDescription: searchPhrase(description),
    searchKeywords: buildSearchKeywords([title, description, category, subcategory, ...textsOf(hashtags)]),
  };
}

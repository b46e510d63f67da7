import { fieldsOf, textOf } from '../../../src/records/fields.ts';
import { itemOfChannel } from '../../content-api/content.ts';
import { CHANNEL_REVIEWS, exclusionOf } from '../../content-api/curation.ts';
import { merge } from '../../firestore/commonWrites.ts';
import { type Fields, Timestamp, type Write } from '../../firestore/model.ts';
import { idOf } from '../../firestore/paths.ts';
import type { JsonObject } from '../../http/exchange.ts';
import { flag, has, invalid } from '../../http/fields.ts';
import type { Context } from '../callable.ts';
import { resolvedReports } from '../safety/reportedContent.ts';
import { youtubeId } from '../safety/youtubeId.ts';
import { decision, existing, reasonOf, typed } from './decision.ts';
import { recordSection } from './listing.ts';
import type { Operations } from './operation.ts';
import { judgedReport } from './reports.ts';

/** A channel's id, alone or in its address. */
const CHANNEL_ID = /(?:^|\/channel\/)(UC[\w-]{1,100})(?:[/?#]|$)/;

/** Videos and channels of the content API. */
export const outsideOperations: Operations = {
  externalState: decision('staff', (context, data) => {
    const id = youtubeId(data, 'videoId');
    const excluded = flag(data, 'excluded');
    const note = reasonOf(data);
    if (has(data, 'id')) judgedReport(context, data);
    const target = `youtube:${id}`;
    const path = exclusionOf(target);
    const exclusion: Write = excluded ? merge(path, { excludedAt: Timestamp.now() }) : { kind: 'delete', path };
    const what = excluded ? 'Video externo excluido' : 'Video externo restaurado';
    const writes = [exclusion, ...resolvedReports(context.project.store, `youtube/${id}`, note)];
    return { what, subject: id, target, note, writes };
  }),

  channelLookup: { allows: 'staff', run: (context, data) => ({ channel: namedChannel(context, data) }) },

  channelReview: decision('staff', (context, data) => {
    const official = flag(data, 'official');
    const note = reasonOf(data, 2000);
    const evidence = has(data, 'evidence') ? typed(data, 'evidence', { min: 0, max: 1000 }) : '';
    if (official && !(evidence.startsWith('https://') && URL.canParse(evidence))) throw invalid('evidence');
    const { id, name, avatar } = namedChannel(context, data);
    const review = { name, avatar, official, evidence, note, reviewedAt: Timestamp.now() };
    const what = official ? 'Canal oficial confirmado' : 'Insignia retirada';
    return { what, subject: name, target: id, note, writes: [merge(`${CHANNEL_REVIEWS}/${id}`, review)] };
  }),

  channelReviews: {
    allows: 'staff',
    run: recordSection({ collection: CHANNEL_REVIEWS, by: 'reviewedAt' }, (_, { path, fields }) =>
      channelOf(idOf(path), fields),
    ),
  },
};

/** A reviewed channel stays known when the API no longer has videos of it. */
function namedChannel({ project: { store } }: Context, data: JsonObject) {
  const id = CHANNEL_ID.exec(typed(data, 'channelId', { min: 1, max: 300 }))?.[1];
  if (!id) throw invalid('channelId');
  const review = store.get(`${CHANNEL_REVIEWS}/${id}`)?.fields;
  if (review) return channelOf(id, review);
  const item = existing(itemOfChannel(store, id));
  const { avatar, korvexReview } = fieldsOf(item.creator);
  const official = fieldsOf(korvexReview).status === 'official-reviewed';
  return channelOf(id, { name: textOf(item.creatorName), avatar: textOf(avatar), official });
}

function channelOf(id: string, { name, avatar, official, evidence, note }: Fields) {
  return {
    id,
    name: textOf(name),
    avatar: textOf(avatar),
    url: `https://www.youtube.com/channel/${id}`,
    official: official === true,
    evidence: textOf(evidence),
    note: textOf(note),
  };
}

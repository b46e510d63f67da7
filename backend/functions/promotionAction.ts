import { LEGAL_VERSION } from '../../src/records/legal.ts';
import { isInvisible } from '../../src/records/names.ts';
import { DAILY_BUDGETS_CENTS, PROMOTION_KINDS, PROMOTION_LIMITS, promotionLink } from '../../src/records/promotions.ts';
import { nameOf } from '../../src/records/readers.ts';
import { hasBlocked } from '../access/blockedUsers.ts';
import { isApproved } from '../access/content.ts';
import { Refusal } from '../errors.ts';
import { merge, newRecord } from '../firestore/commonWrites.ts';
import type { Fields, Filter, StoredDocument } from '../firestore/model.ts';
import { idOf } from '../firestore/paths.ts';
import type { JsonObject } from '../http/exchange.ts';
import { choice, invalid, number, recordId, text } from '../http/fields.ts';
import { type Callable, type Context, requireVerified } from './callable.ts';
import { oncePerRequest } from './oncePerRequest.ts';
import { report as fileReport } from './safety/report.ts';

const COLLECTION = 'promotions';
const PRIVACIES = ['public', 'private'];
const DAY_MS = 86_400_000;
const MOST_LISTED = 50;

/** Campaigns with links. Here one runs from its creation until its days are over, without review or charge. */
export const promotionAction: Callable = {
  name: 'promotionAction',
  run(context, data) {
    const actions = { list, catalog, create, visibility, delete: remove, report };
    return actions[choice(data, 'action', Object.keys(actions) as (keyof typeof actions)[])](context, data);
  },
};

function list({ project: { store }, caller }: Context, data: JsonObject) {
  const now = Date.now();
  const mine = data.mine === true;
  const where: Filter = mine
    ? { field: ['ownerId'], op: '==', value: caller.uid }
    : { field: ['endsAt'], op: '>', value: now };
  const isShown = ({ fields }: StoredDocument) =>
    mine ||
    (fields.privacy === 'public' && !isHidden(fields) && !hasBlocked(store, caller.uid, String(fields.ownerId)));
  const found = store.find(
    {
      collection: COLLECTION,
      where,
      orderBy: [{ field: ['endsAt'], direction: 'desc' }],
    },
    isShown,
  );
  const listed = mine ? found : inTurns(found).slice(0, MOST_LISTED);
  const items = listed.map(
    ({ path, fields: { ownerId, privacy, title, description, author, domain, url, kind, endsAt } }) => {
      const campaign = { state: Number(endsAt) > now ? 'running' : 'ended', endsAt, kind };
      return { id: idOf(path), ownerId, privacy, title, description, author, domain, url, campaign };
    },
  );
  return { items };
}

/** One campaign of each owner, then everybody's second, and so on. */
function inTurns(campaigns: readonly StoredDocument[]): StoredDocument[] {
  const counts = new Map<unknown, number>();
  const turns = campaigns.map((campaign) => {
    const { ownerId } = campaign.fields;
    const turn = counts.get(ownerId) ?? 0;
    counts.set(ownerId, turn + 1);
    return { campaign, turn };
  });
  return turns.sort((one, other) => one.turn - other.turn).map(({ campaign }) => campaign);
}

/** One that staff have never judged has no state. */
function isHidden({ moderation }: Fields): boolean {
  return moderation !== undefined && !isApproved({ moderation });
}

function catalog() {
  return { dailyBudgetsCents: DAILY_BUDGETS_CENTS };
}

function create(context: Context, data: JsonObject) {
  requireVerified(context);
  const { project, caller } = context;
  const user = project.store.get(`users/${caller.uid}`)?.fields;
  if (user?.termsAcceptedVersion !== LEGAL_VERSION) throw new Refusal('FAILED_PRECONDITION', 'terms-not-accepted');

  return oncePerRequest(context, data, () => {
    const title = text(data, 'title', PROMOTION_LIMITS.title).trim();
    const link = promotionLink(text(data, 'url', PROMOTION_LIMITS.url));
    const days = number(data, 'days');
    if (title.length < PROMOTION_LIMITS.title.min || isInvisible(title)) throw invalid('title');
    if (!link) throw invalid('url');
    if (!Number.isInteger(days) || days < PROMOTION_LIMITS.days.min || days > PROMOTION_LIMITS.days.max)
      throw invalid('days');
    const write = newRecord(COLLECTION, {
      ownerId: caller.uid,
      author: nameOf(user) || 'Usuario',
      privacy: choice(data, 'privacy', PRIVACIES),
      title,
      description: text(data, 'description', PROMOTION_LIMITS.description).trim(),
      url: link.href,
      domain: link.hostname,
      kind: choice(data, 'kind', PROMOTION_KINDS),
      dailyBudgetCents: choice(data, 'dailyBudgetCents', DAILY_BUDGETS_CENTS),
      days,
      endsAt: Date.now() + days * DAY_MS,
    });
    return { writes: [write], answer: { id: idOf(write.path) } };
  });
}

function visibility(context: Context, data: JsonObject): void {
  const campaign = ownCampaign(context, data);
  if (!campaign) throw notFound();
  context.project.store.commit([merge(campaign.path, { privacy: choice(data, 'privacy', PRIVACIES) })]);
}

/** Succeeds for one that is gone already: the card invites a retry. */
function remove(context: Context, data: JsonObject): void {
  const campaign = ownCampaign(context, data);
  if (campaign) context.project.store.commit([{ kind: 'delete', path: campaign.path }]);
}

function report(context: Context, data: JsonObject) {
  const campaign = campaignOf(context, data);
  if (campaign?.fields.ownerId === context.caller.uid)
    throw new Refusal('PERMISSION_DENIED', 'That campaign is yours.');
  if (campaign?.fields.privacy !== 'public' || isHidden(campaign.fields)) throw notFound();
  return fileReport.run(context, {
    kind: 'promotion',
    id: idOf(campaign.path),
    reason: 'other',
    description: data.reason,
  });
}

function campaignOf({ project }: Context, data: JsonObject): StoredDocument | undefined {
  return project.store.get(`${COLLECTION}/${recordId(data, 'id')}`);
}

function ownCampaign(context: Context, data: JsonObject): StoredDocument | undefined {
  const campaign = campaignOf(context, data);
  if (campaign && campaign.fields.ownerId !== context.caller.uid) {
    throw new Refusal('PERMISSION_DENIED', 'Only its owner can change a campaign.');
  }
  return campaign;
}

function notFound(): Refusal {
  return new Refusal('NOT_FOUND', 'There is no such campaign.');
}

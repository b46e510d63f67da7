import { fieldsOf, listOf, numberOf, textOf } from '@/records/fields';
import type { PromotionKind } from '@/records/promotions';
import { reloadLoads } from '../data/queryClient';
import { serverFunction, withRequestId } from '../data/serverFunction';
import { useListLoad } from '../data/usePagedLoad';
import { useRefreshOnReturn } from '../data/useRefreshOnReturn';

export interface PromotionCampaign {
  id: string;
  ownerId: string;
  privacy: string;
  title: string;
  description: string;
  author: string;
  domain: string;
  url: string;
  kind: string;
  isRunning: boolean;
  /** In milliseconds; 0 when it isn't known. */
  endsAt: number;
}

export interface PromotionDraft {
  title: string;
  description: string;
  url: string;
  privacy: 'public';
  kind: PromotionKind;
  dailyBudgetCents: number;
  days: number;
}

const call = serverFunction('promotionAction', { timeoutMs: 20_000 });

export function promotionAction(action: string, payload: object = {}) {
  return call({ ...payload, action });
}

/** Makes every list of campaigns load again. */
export function promotionChanged(): void {
  reloadLoads('promotions');
}

export const createPromotion = withRequestId<PromotionDraft, unknown>((draft) => promotionAction('create', draft));

/** The campaigns on show, or the user's own. */
export async function listPromotions(mine = false): Promise<PromotionCampaign[]> {
  const { items } = await promotionAction('list', mine ? { mine } : {});
  return listOf(items).map(campaignOf);
}

export function usePromotions({ mine = false } = {}) {
  const { load, refresh } = useListLoad(['promotions', mine], () => listPromotions(mine));
  useRefreshOnReturn(refresh);
  return load;
}

function campaignOf(item: unknown): PromotionCampaign {
  const fields = fieldsOf(item);
  const { state, endsAt, kind } = fieldsOf(fields.campaign);
  return {
    id: textOf(fields.id),
    ownerId: textOf(fields.ownerId),
    privacy: textOf(fields.privacy),
    title: textOf(fields.title),
    description: textOf(fields.description),
    author: textOf(fields.author),
    domain: textOf(fields.domain),
    url: textOf(fields.url),
    kind: textOf(kind),
    isRunning: state === 'running',
    endsAt: numberOf(endsAt),
  };
}

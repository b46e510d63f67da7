export const PROMOTION_KINDS = ['app', 'social', 'website'] as const;
export type PromotionKind = (typeof PROMOTION_KINDS)[number];

export const DAILY_BUDGETS_CENTS = [500, 1000, 2000];

/** Sent to the staff, so always in Spanish. */
export const PROMOTION_REPORT_REASON = 'Promoción inapropiada o engañosa';

export const PROMOTION_LIMITS = {
  title: { min: 3, max: 80 },
  description: { max: 500 },
  url: { max: 2000 },
  days: { min: 1, max: 7 },
};

/**
 * A link that a campaign may have: https, a dotted host, no credentials. Open its `href` and not what was typed: programs
 * read odd addresses differently, and `hostname` has to be where the link leads.
 */
export function promotionLink(typed: string): URL | undefined {
  try {
    const link = new URL(typed.trim());
    const isSafe = link.protocol === 'https:' && link.hostname.includes('.') && !link.username && !link.password;
    return isSafe ? link : undefined;
  } catch {
    return undefined;
  }
}

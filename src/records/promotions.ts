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

/** The host of a link that a campaign may have: https, a dotted host, no credentials. Empty for any other. */
export function promotionDomain(link: string): string {
  try {
    const { protocol, hostname, username, password } = new URL(link.trim());
    return protocol === 'https:' && hostname.includes('.') && !username && !password ? hostname : '';
  } catch {
    return '';
  }
}

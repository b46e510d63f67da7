import { PEOPLE } from './people.ts';
import type { Records, Seeding } from './seeding.ts';

const CAMPAIGNS = [
  [
    'vera',
    'website',
    'Partituras para días de lluvia',
    'Doce piezas fáciles para piano, gratis y con digitación.',
    'partituras.example',
  ],
  ['nia', 'app', 'Pads de bolsillo', 'La caja de ritmos con la que compongo en el bus.', 'pads.example'],
] as const;

export function promotionRecords(seeding: Seeding): Records {
  return Object.fromEntries(
    CAMPAIGNS.map(([ownerId, kind, title, description, domain]) => [
      `promotions/de-${ownerId}`,
      {
        ownerId,
        author: PEOPLE.find(({ uid }) => uid === ownerId)?.name ?? '',
        privacy: 'public',
        title,
        description,
        url: `https://${domain}`,
        domain,
        kind,
        dailyBudgetCents: 500,
        days: 7,
        createdAt: seeding.hoursAgo(2),
        endsAt: seeding.hoursAgo(2 - 7 * 24).toMillis(),
      },
    ]),
  );
}

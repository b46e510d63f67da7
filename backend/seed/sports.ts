const MINUTE_MS = 60_000;

/** Invented clubs. The first two of a competition play first, then the other two. */
const LEAGUES = [
  ['esp.1', 'LaLiga', ['Real Albufera', 'Atlético Faro', 'Unión Sierra', 'CD Marismas']],
  ['uefa.champions', 'Champions', ['Nordlys FK', 'Olympique Calanques', 'Sporting Ribeira', 'Dynamo Brückental']],
  ['eng.1', 'Premier League', ['Ashmoor Town', 'Kettlewick United', 'Harbourgate', 'Thornfield Rovers']],
  ['mex.1', 'Liga MX', ['Colibríes del Valle', 'Deportivo Nopalera', 'Club Volcanes', 'Marea de Ixtla']],
  ['ita.1', 'Serie A', ['AC Montebruma', 'Lagunari', 'Virtus Ponterosso', 'US Valdoro']],
  ['ger.1', 'Bundesliga', ['SV Tannenau', 'Eintracht Moorbach', 'FC Silberhafen', 'TSV Lindwerder']],
  ['fra.1', 'Ligue 1', ['AS Clairvallon', 'Stade Brumaire', 'FC Rochelune', 'Racing Valmarée']],
] as const;

const PLAYERS =
  'Arrieta Bonet Cifuentes Duarte Eskola Ferrán Galindo Haddad Ibarra Jansen Kovac Lemos Marín Novak Okoro'.split(' ');
const POSITIONS = 'POR DEF DEF DEF DEF MED MED MED DEL DEL DEL'.split(' ');

/** The demo's football, with times relative to now. The first match is always live: it starts anew every 90 minutes. */
export function demoSports(origin: string, now: number) {
  const teamOf = (name: string) => ({ id: name, name, logo: `${origin}/crest?${new URLSearchParams({ name })}` });
  const minute = (Math.floor(now / MINUTE_MS) % 90) + 1;
  const lastHour = now - (now % (60 * MINUTE_MS));
  const hoursOn = (hours: number) => new Date(lastHour + hours * 60 * MINUTE_MS).toISOString();

  const matches = LEAGUES.flatMap(([league, competition, [one, two, three, four]], place) => {
    const first =
      place === 0
        ? {
            state: 'live',
            clock: `${minute}'`,
            date: hoursOn(0),
            homeScore: Math.floor(minute / 35),
            awayScore: Math.floor(minute / 55),
          }
        : { state: 'finished', status: 'Final', date: hoursOn(-7 * place), homeScore: place % 4, awayScore: place % 3 };
    const second = { state: 'scheduled', date: hoursOn(3 + 9 * place) };
    return [
      { id: `${league}-1`, league, competition, home: teamOf(one), away: teamOf(two), ...first },
      { id: `${league}-2`, league, competition, home: teamOf(three), away: teamOf(four), ...second },
    ];
  });

  const played = matches.filter(({ state }) => state !== 'scheduled');
  const details = played.map(({ id, home, away }, place) => [
    id,
    {
      stats: statsOf(place),
      lineups: [home, away].map((team, side) => ({ team, formation: '4-3-3', players: playersOf(place + 5 * side) })),
    },
  ]);
  const tables = LEAGUES.map(([league, name, clubs]) => {
    const rows = clubs.map((club, place) => ({
      rank: place + 1,
      team: teamOf(club),
      played: 16,
      difference: 19 - 9 * place,
      points: 37 - 5 * place,
    }));
    return [league, { groups: [{ name, rows }] }];
  });
  return { matches, details: Object.fromEntries(details), tables: Object.fromEntries(tables) };
}

function statsOf(place: number) {
  return [
    { label: 'Posesión', home: `${56 - 2 * place}%`, away: `${44 + 2 * place}%` },
    { label: 'Tiros', home: 14 - place, away: 7 + place },
    { label: 'Tiros de esquina', home: 6, away: 2 + (place % 4) },
    { label: 'Faltas', home: 9 + place, away: 12 },
  ];
}

function playersOf(offset: number) {
  return POSITIONS.map((position, place) => ({
    number: place + 1,
    name: PLAYERS[(place + offset) % PLAYERS.length],
    position,
  }));
}

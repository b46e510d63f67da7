/** What the three tabs of a match's sheet list. */
import { StyleSheet, View } from 'react-native';
import { type Fields, textOf } from '@/records/fields';
import { AppText, type AppTextProps } from '@/shell/text/AppText';
import { Crest } from './Crest';
import { entriesOf, teamOf } from './sportsData';

export function Statistic({ entry: { label, home, away } }: { entry: Fields }) {
  return (
    <View style={styles.line}>
      <Figure value={home} weight="bold" />
      <AppText phrase={textOf(label)} color="secondaryText" centered style={styles.grow} />
      <Figure value={away} weight="bold" />
    </View>
  );
}

export function Lineup({ entry }: { entry: Fields }) {
  const team = teamOf(entry.team);
  const players = entriesOf(entry.players);
  return (
    <View style={styles.group}>
      <View style={styles.line}>
        <Crest team={team} size={25} />
        <AppText role="heading" weight="bold" style={styles.grow}>
          {`${team.name}  ${textOf(entry.formation)}`}
        </AppText>
      </View>
      {players.length === 0 && <AppText phrase="Alineación todavía no disponible." color="secondaryText" />}
      {players.map(({ number, name, position }) => (
        <View key={`${textOf(number)} ${textOf(name)}`} style={styles.line}>
          <Figure value={number} weight="bold" color="accent" />
          <AppText style={styles.grow}>{textOf(name)}</AppText>
          <AppText variant="note" color="secondaryText">
            {textOf(position)}
          </AppText>
        </View>
      ))}
    </View>
  );
}

export function Standings({ entry }: { entry: Fields }) {
  return (
    <View style={styles.group}>
      <AppText role="heading" weight="bold">
        {textOf(entry.name)}
      </AppText>
      <View style={styles.line}>
        <AppText phrase="Equipo" variant="caption" color="secondaryText" style={styles.grow} />
        {['PJ', 'DG', 'PTS'].map((heading) => (
          <Figure key={heading} value={heading} variant="caption" color="secondaryText" />
        ))}
      </View>
      {entriesOf(entry.rows).map((row) => {
        const team = teamOf(row.team);
        return (
          <View key={team.name} style={styles.line}>
            <AppText color="secondaryText" style={styles.rank}>
              {textOf(row.rank)}
            </AppText>
            <Crest team={team} size={20} />
            <AppText numberOfLines={1} style={styles.grow}>
              {team.name}
            </AppText>
            <Figure value={row.played} />
            <Figure value={row.difference} />
            <Figure value={row.points} weight="bold" />
          </View>
        );
      })}
    </View>
  );
}

function Figure({ value, ...text }: AppTextProps & { value: unknown }) {
  return (
    <AppText {...text} centered style={styles.figure}>
      {textOf(value)}
    </AppText>
  );
}

const styles = StyleSheet.create({
  group: { paddingVertical: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 38 },
  grow: { flex: 1 },
  rank: { width: 20 },
  figure: { minWidth: 36, fontVariant: ['tabular-nums'] },
});

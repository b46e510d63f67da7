import { StyleSheet, View } from 'react-native';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { VESK_PRIMARY } from '@/shell/theme/palettes';
import type { SportsTeam } from './sportsData';

export function Crest({ team, size = 46 }: { team: SportsTeam; size?: number }) {
  const square = { width: size, height: size };
  const letters = (
    <View aria-hidden style={[styles.letters, square]}>
      <AppText weight="bold" style={{ color: VESK_PRIMARY, fontSize: size * 0.3 }}>
        {team.name.slice(0, 3).toUpperCase()}
      </AppText>
    </View>
  );
  return <Picture source={team.logo} contentFit="contain" fallback={letters} style={square} />;
}

const styles = StyleSheet.create({
  letters: { alignItems: 'center', justifyContent: 'center', borderRadius: 14, backgroundColor: '#F0E8FF' },
});

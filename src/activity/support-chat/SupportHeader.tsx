import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { IconButton } from '@/shell/controls/IconButton';
import { ScreenHeader } from '@/shell/controls/ScreenHeader';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import type { ActionControls } from './ActionButtons';

interface Props extends ActionControls {
  caseNumber: string | null;
  /** The newest message is the team's. */
  isAnswered: boolean;
}

/** The title, the button that asks for the team, and below them the case once there is one. */
export function SupportHeader({ caseNumber, isAnswered, perform, disabled }: Props) {
  useUiLanguage();
  const { theme } = useTheme();
  const tint = { backgroundColor: theme.accentTint };
  return (
    <>
      <ScreenHeader
        title="Soporte Korvex"
        subtitle={caseNumber === null ? 'Asistente de ayuda' : 'Solicitud registrada'}
        fallback="/menu/support"
        start={
          <View style={[styles.tile, tint]}>
            <KorvexLogo size={25} variant="mark" color={theme.accent} />
          </View>
        }
        end={
          <IconButton
            icon="headset-outline"
            label="Solicitar soporte"
            onPress={() => perform('handoff')}
            disabled={disabled}
            filled
          />
        }
      />
      {caseNumber !== null && (
        <View role="status" style={[styles.banner, tint]}>
          <Icon name="ticket-outline" size={16} color={theme.accent} />
          <AppText variant="note" weight="semibold" color="accent" style={styles.case}>
            {[`${uiText('Solicitud')} ${caseNumber}`, !isAnswered && uiText('Pendiente de atención del equipo')]
              .filter(Boolean)
              .join(' · ')}
          </AppText>
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  tile: { width: 40, height: 40, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  banner: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, padding: 10 },
  case: { flexShrink: 1 },
});

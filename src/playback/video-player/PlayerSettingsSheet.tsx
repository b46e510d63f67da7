import type { LucideIcon } from 'lucide-react-native';
import Captions from 'lucide-react-native/icons/captions';
import Gauge from 'lucide-react-native/icons/gauge';
import Info from 'lucide-react-native/icons/info';
import MonitorPlay from 'lucide-react-native/icons/monitor-play';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { onAppActivity } from '@/platform/device/appLifecycle';
import { Chip } from '@/shell/controls/Chip';
import { OptionsHeader } from '@/shell/sheets/OptionsHeader';
import { Sheet } from '@/shell/sheets/Sheet';
import type { SheetState } from '@/shell/sheets/useSheet';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { QUALITIES, type VideoQuality } from '../playbackItem';

const QUALITY_CHIPS = ['Auto', '1080p', '720p', '480p', '360p'];
const SPEED_CHIPS = [0.5, 0.75, 1, 1.25, 1.5, 2];

function speedName(speed: number): string {
  return speed === 1 ? uiText('Normal') : `${speed}x`;
}

interface Props {
  sheet: SheetState;
  fullscreen: boolean;
  quality: VideoQuality;
  speed: number;
  onSelectQuality: (quality: VideoQuality) => void;
  onSelectSpeed: (speed: number) => void;
  onClose: () => void;
}

export function PlayerSettingsSheet(props: Props) {
  const { sheet, fullscreen, quality, speed, onSelectQuality, onSelectSpeed, onClose } = props;
  useUiLanguage();
  useEffect(() => onAppActivity(() => sheet.close()), [sheet]);
  return (
    <Sheet sheet={sheet} label={uiText('Ajustes')} snapPoints={[fullscreen ? '74%' : '56%']} onClose={onClose}>
      <OptionsHeader title="Ajustes" subtitle="Personaliza la reproducción" onClose={() => sheet.close()} />
      <Setting icon={MonitorPlay} title="Calidad" value={quality}>
        {QUALITY_CHIPS.map((label) => {
          // No video has the others yet.
          const known = QUALITIES.find((candidate) => candidate === label);
          const choose = () => known && onSelectQuality(known);
          return <Chip key={label} label={label} chosen={label === quality} disabled={!known} onPress={choose} />;
        })}
      </Setting>
      <Setting icon={Gauge} title="Velocidad" value={speedName(speed)}>
        {SPEED_CHIPS.map((rate) => (
          <Chip key={rate} label={speedName(rate)} chosen={rate === speed} onPress={() => onSelectSpeed(rate)} />
        ))}
      </Setting>
      <Unavailable icon={Captions} title="Subtítulos" text="Desactivados" />
      <Unavailable icon={Info} title="Información del video" text="Detalles de reproducción" />
    </Sheet>
  );
}

interface SettingProps {
  icon: LucideIcon;
  title: string;
  value: string;
  children: ReactNode;
}

function Setting({ icon: Glyph, title, value, children }: SettingProps) {
  const { theme } = useTheme();
  return (
    <View role="radiogroup" aria-label={uiText(title)} style={[styles.setting, { borderColor: theme.border }]}>
      <View style={styles.line}>
        <View style={[styles.tile, { backgroundColor: theme.accentTint }]}>
          <Glyph size={20} color={theme.accent} />
        </View>
        <AppText phrase={title} weight="semibold" style={styles.title} />
        <AppText variant="callout" weight="semibold" color="accent">
          {value}
        </AppText>
      </View>
      <View style={styles.chips}>{children}</View>
    </View>
  );
}

/** No video has subtitles or further details yet. */
function Unavailable({ icon: Glyph, title, text }: { icon: LucideIcon; title: string; text: string }) {
  const { theme } = useTheme();
  return (
    <View aria-disabled style={[styles.line, styles.unavailable, { borderColor: theme.border }]}>
      <Glyph size={22} color={theme.text} />
      <View style={styles.texts}>
        <AppText phrase={title} weight="semibold" style={styles.title} />
        <AppText phrase={text} variant="note" color="secondaryText" style={styles.quiet} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1 },
  quiet: { marginTop: 2 },
  setting: { borderTopWidth: StyleSheet.hairlineWidth, paddingVertical: 16, gap: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  unavailable: { borderTopWidth: StyleSheet.hairlineWidth, paddingVertical: 12, paddingHorizontal: 7, opacity: 0.5 },
  tile: { width: 38, height: 38, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  title: { flexGrow: 1 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});

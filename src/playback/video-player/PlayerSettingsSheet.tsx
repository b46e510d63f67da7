import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { type ComponentProps, type ReactNode, useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { onAppActivity } from '@/platform/appLifecycle';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { Sheet } from '@/shell/sheets/Sheet';
import type { SheetState } from '@/shell/sheets/useSheet';
import { useTheme } from '@/shell/theme/useTheme';
import { QUALITIES, type VideoQuality } from '../playbackItem';

type SettingIcon = ComponentProps<typeof MaterialCommunityIcons>['name'];

const QUALITY_CHIPS = ['Auto', '1080p', '720p', '480p', '360p'];
const SPEED_CHIPS = [0.5, 0.75, 1, 1.25, 1.5, 2];
const LOOKS = {
  dark: { chip: '#1B1B1F', border: '#2A2A2F', text: '#F5F5F7', tile: '#211839', accent: '#A98BFF' },
  light: { chip: '#F5F5F7', border: '#E5E5EA', text: '#1C1C1E', tile: '#F1EAFF', accent: '#6D28FF' },
};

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
  const { theme } = useTheme();
  useEffect(() => onAppActivity(() => sheet.close()), [sheet]);
  // Some qualities are offered that no video has yet: choosing them changes nothing.
  const choose = (label: string) => {
    const known = QUALITIES.find((candidate) => candidate === label);
    if (known) onSelectQuality(known);
  };

  return (
    <Sheet sheet={sheet} label={uiText('Ajustes')} snapPoints={[fullscreen ? '74%' : '56%']} onClose={onClose}>
      <View style={[styles.content, fullscreen && styles.wideContent]}>
        <View style={styles.header}>
          <View style={styles.texts}>
            <Text role="heading" style={[styles.heading, { color: theme.text }]}>
              {uiText('Ajustes')}
            </Text>
            <Text style={[styles.quiet, { color: theme.secondaryText }]}>{uiText('Personaliza la reproducción')}</Text>
          </View>
          <IconButton icon="close" label="Cerrar" onPress={() => sheet.close()} filled />
        </View>
        <Setting icon="high-definition" title="Calidad" value={quality}>
          {QUALITY_CHIPS.map((label) => (
            <Chip key={label} label={uiText(label)} active={label === quality} onPress={() => choose(label)} />
          ))}
        </Setting>
        <Setting icon="speedometer" title="Velocidad" value={speedName(speed)}>
          {SPEED_CHIPS.map((rate) => (
            <Chip key={rate} label={speedName(rate)} active={rate === speed} onPress={() => onSelectSpeed(rate)} />
          ))}
        </Setting>
        <Unavailable icon="closed-caption-outline" title="Subtítulos" text="Desactivados" />
        <Unavailable icon="information-outline" title="Información del video" text="Detalles de reproducción" />
      </View>
    </Sheet>
  );
}

interface SettingProps {
  icon: SettingIcon;
  title: string;
  value: string;
  children: ReactNode;
}

function Setting({ icon, title, value, children }: SettingProps) {
  const { theme, resolvedMode } = useTheme();
  const look = LOOKS[resolvedMode];
  return (
    <View role="radiogroup" aria-label={uiText(title)} style={[styles.setting, { borderColor: theme.border }]}>
      <View style={styles.line}>
        <View style={[styles.tile, { backgroundColor: look.tile }]}>
          <MaterialCommunityIcons name={icon} size={22} color={look.accent} />
        </View>
        <Text style={[styles.title, { color: theme.text }]}>{uiText(title)}</Text>
        <Text style={[styles.value, { color: look.accent }]}>{value}</Text>
      </View>
      <View style={styles.chips}>{children}</View>
    </View>
  );
}

/** No video has subtitles or further details yet. */
function Unavailable({ icon, title, text }: { icon: SettingIcon; title: string; text: string }) {
  const { theme } = useTheme();
  return (
    <View aria-disabled style={[styles.line, styles.unavailable, { borderColor: theme.border }]}>
      <MaterialCommunityIcons name={icon} size={24} color={theme.text} />
      <View style={styles.texts}>
        <Text style={[styles.title, { color: theme.text }]}>{uiText(title)}</Text>
        <Text style={[styles.quiet, { color: theme.secondaryText }]}>{uiText(text)}</Text>
      </View>
    </View>
  );
}

function Chip({ label, active, onPress }: { label: string; active: boolean; onPress: () => void }) {
  const look = LOOKS[useTheme().resolvedMode];
  return (
    <Tap
      role="radio"
      label={label}
      aria-checked={active}
      onPress={onPress}
      pressedStyle={styles.pressed}
      style={[styles.chip, { backgroundColor: look.chip, borderColor: look.border }, active && styles.activeChip]}
    >
      <Text style={[styles.chipText, { color: active ? '#FFFFFF' : look.text }]}>{label}</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 18, paddingBottom: 22 },
  wideContent: { paddingHorizontal: 22 },
  header: { flexDirection: 'row', alignItems: 'center', paddingBottom: 14 },
  texts: { flex: 1 },
  heading: { fontSize: 20, fontWeight: '700' },
  quiet: { fontSize: 13, marginTop: 2 },
  setting: { borderTopWidth: StyleSheet.hairlineWidth, paddingVertical: 16, gap: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  unavailable: { borderTopWidth: StyleSheet.hairlineWidth, paddingVertical: 12, paddingHorizontal: 7, opacity: 0.5 },
  tile: { width: 38, height: 38, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  title: { flexGrow: 1, fontSize: 15, fontWeight: '600' },
  value: { fontSize: 14, fontWeight: '600' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: { minHeight: 36, paddingHorizontal: 14, borderRadius: 18, borderWidth: 1, justifyContent: 'center' },
  activeChip: { backgroundColor: '#6D28FF', borderColor: '#6D28FF' },
  pressed: { opacity: 0.72, transform: [{ scale: 0.96 }] },
  chipText: { fontSize: 13, fontWeight: '600' },
});

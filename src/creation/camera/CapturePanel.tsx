import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, VESK_PRIMARY } from '@/shell/theme/palettes';
import { ToolButton } from '../stage/ToolButton';
import { type CameraSettings, durationsOf, STORY_TYPES, takesPictures } from './cameraSettings';
import { ModeBar } from './ModeBar';
import type { ShutterState } from './Shutter';

const BESIDE_WIDTH = 330;

interface Props {
  settings: CameraSettings;
  phase: ShutterState['phase'];
  isReady: boolean;
  /** At the right edge instead of the bottom. */
  isBeside: boolean;
  onChange: (change: Partial<CameraSettings>) => void;
  onShutter: () => void;
  onGallery: () => void;
}

/** Duration or kind of story, the shutter between gallery and flip, and the modes. */
export function CapturePanel({ settings, phase, isReady, isBeside, onChange, onShutter, onGallery }: Props) {
  useUiLanguage();
  const { bottom, right } = useSafeAreaInsets();
  const { mode, facing } = settings;
  const isLocked = phase !== 'idle';
  const isRecording = phase === 'recording';
  const isShutterOff = phase === 'processing' || (!isReady && !isRecording);
  const isPicture = takesPictures(settings);

  return (
    <View
      style={[
        styles.panel,
        { paddingBottom: Math.max(bottom, 8) },
        isBeside && [styles.beside, { width: BESIDE_WIDTH + right, paddingRight: right }],
      ]}
    >
      <View role={mode === 'photo' ? undefined : 'radiogroup'} style={styles.options}>
        {durationsOf(mode).map(({ label, seconds }) => (
          <Option
            key={seconds}
            label={label}
            chosen={seconds === settings.duration}
            disabled={isLocked && phase !== 'counting'}
            onPress={() => onChange({ duration: seconds })}
          />
        ))}
        {mode === 'story' &&
          STORY_TYPES.map(({ label, type }) => (
            <Option
              key={type}
              label={label}
              chosen={type === settings.storyType}
              disabled={isLocked}
              onPress={() => onChange({ storyType: type })}
            />
          ))}
      </View>
      <View style={styles.bar}>
        <ToolButton icon="images-outline" label="Galería" disabled={isLocked} onPress={onGallery} />
        <Tap
          label={uiText(isRecording ? 'Detener grabación' : isPicture ? 'Tomar foto' : 'Grabar video')}
          disabled={isShutterOff}
          onPress={onShutter}
          style={[styles.ring, isShutterOff && styles.off]}
        >
          <View style={isRecording ? styles.square : [styles.disc, isPicture && styles.white]} />
        </Tap>
        <ToolButton
          icon="camera-reverse-outline"
          label="Girar"
          disabled={isLocked}
          onPress={() => onChange({ facing: facing === 'back' ? 'front' : 'back' })}
        />
      </View>
      <ModeBar mode={mode} disabled={isLocked} onChoose={(chosen) => onChange({ mode: chosen })} />
      {/* The hint keeps its room, so that the shutter stays under the finger. */}
      <AppText
        phrase={isRecording ? 'Toca para detener la grabación' : undefined}
        variant="caption"
        style={styles.hint}
      />
    </View>
  );
}

interface OptionProps {
  label: string;
  chosen: boolean;
  disabled: boolean;
  onPress: () => void;
}

function Option({ label, chosen, disabled, onPress }: OptionProps) {
  return (
    <Tap
      label={uiText(label)}
      role="radio"
      aria-checked={chosen}
      disabled={disabled}
      onPress={onPress}
      style={[styles.option, chosen && styles.white, disabled && styles.off]}
    >
      <AppText phrase={label} variant="note" weight="bold" color={chosen ? 'background' : 'text'} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  panel: {
    alignSelf: 'center',
    alignItems: 'center',
    width: '100%',
    maxWidth: 560,
    paddingTop: 14,
    borderTopLeftRadius: 28,
    borderTopRightRadius: 28,
    backgroundColor: 'rgba(0,0,0,0.62)',
  },
  beside: { alignSelf: 'stretch', justifyContent: 'center', borderTopRightRadius: 0 },
  options: { flexDirection: 'row', gap: 6, minHeight: 32 },
  option: { minHeight: 32, paddingHorizontal: 14, borderRadius: 16, justifyContent: 'center' },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    width: '100%',
    marginVertical: 12,
  },
  ring: {
    width: 82,
    height: 82,
    borderRadius: 41,
    borderWidth: 4,
    borderColor: ON_FILL,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disc: { width: 64, height: 64, borderRadius: 32, backgroundColor: VESK_PRIMARY },
  square: { width: 30, height: 30, borderRadius: 8, backgroundColor: ON_FILL },
  white: { backgroundColor: ON_FILL },
  off: { opacity: 0.45 },
  hint: { minHeight: 16, marginTop: 4 },
});

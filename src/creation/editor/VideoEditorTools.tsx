import { StyleSheet } from 'react-native';
import { asWritten, uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { EDIT_FILTERS, EDIT_SPEEDS, EDIT_VOLUMES, type VideoEdits } from '@/records/videoEdits';
import { useMotionAllowed } from '@/shell/brand/useMotionAllowed';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { PrimaryButton, SecondaryButton } from '@/shell/controls/Button';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { ChipGroup } from '../ChipGroup';
import { timeText } from '../timeText';
import { PreviewBar } from './PreviewControls';
import { TextTool } from './TextTool';
import { ToolSheet } from './ToolSheet';
import { TOOL_PANELS, type ToolPanel } from './toolPanels';
import type { Preview } from './usePreview';

const SPEEDS = EDIT_SPEEDS.map((id) => ({ id, label: asWritten(`${id}×`) }));
const VOLUMES = EDIT_VOLUMES.map((id) => ({ id, label: asWritten(`${Math.round(id * 100)}%`) }));

interface Props {
  panel: ToolPanel | null;
  edits: VideoEdits;
  onChange: (change: Partial<VideoEdits>) => void;
  onClose: () => void;
  /** The address of the music, or empty. */
  music: string;
  onMusic: () => void;
  onRemoveMusic: () => void;
  /** The address of the captured cover, or empty. */
  cover: string;
  onCover: () => void;
  busy: boolean;
  preview: Preview;
  /** Told how far below the top of the window the sheet begins. */
  onTop: (top: number) => void;
}

/** The controls of the open tool. It changes nothing by itself. */
export function VideoEditorTools(props: Props) {
  const { panel, edits, onChange } = props;
  // Asked here, so that the answer is there before the sheet opens.
  const slides = useMotionAllowed();
  if (!panel) return null;
  return (
    <ToolSheet title={TOOL_PANELS[panel].label} slides={slides} onClose={props.onClose} onTop={props.onTop}>
      {panel === 'music' && <MusicTool {...props} />}
      {panel === 'text' && <TextTool edits={edits} onChange={onChange} />}
      {panel === 'filters' && (
        <ChipGroup
          label="Filtros"
          choices={EDIT_FILTERS}
          chosen={edits.filter}
          onChoose={(filter) => onChange({ filter })}
        />
      )}
      {panel === 'cover' && <CoverTool {...props} />}
      {panel === 'speed' && (
        <>
          <ChipGroup
            label="Velocidad"
            choices={SPEEDS}
            chosen={edits.speed}
            onChoose={(speed) => onChange({ speed })}
          />
          <Hint phrase="La velocidad se aplicará al video publicado." />
        </>
      )}
      {props.busy && <VeskLoader style={styles.loader} />}
    </ToolSheet>
  );
}

function MusicTool({ edits, onChange, music, onMusic, onRemoveMusic, busy }: Props) {
  const volume = (label: string, field: 'originalVolume' | 'musicVolume') => (
    <>
      <AppText phrase={label} variant="note" weight="semibold" />
      <ChipGroup
        label={label}
        choices={VOLUMES}
        chosen={edits[field]}
        onChoose={(gain) => onChange({ [field]: gain })}
      />
    </>
  );
  return (
    <>
      <Hint phrase="Usa el audio de un video de tu galería." />
      <PrimaryButton
        title={music ? 'Cambiar música' : 'Elegir audio de un video'}
        icon="musical-notes"
        disabled={busy}
        onPress={onMusic}
      />
      {volume('Volumen original', 'originalVolume')}
      {music !== '' && (
        <>
          {volume('Volumen de música', 'musicVolume')}
          <SecondaryButton title="Quitar música" onPress={onRemoveMusic} />
        </>
      )}
    </>
  );
}

function CoverTool({ cover, onCover, busy, preview }: Props) {
  useUiLanguage();
  return (
    <>
      <Hint phrase="Mueve la barra del video hasta tu fotograma favorito y selecciónalo aquí." />
      <PreviewBar preview={preview} />
      {cover !== '' && <Picture source={cover} alt={uiText('Portada')} contentFit="contain" style={styles.cover} />}
      <PrimaryButton
        title={asWritten(`${uiText('Usar este fotograma')} · ${timeText(preview.position)}`)}
        disabled={busy}
        onPress={onCover}
      />
    </>
  );
}

function Hint({ phrase }: { phrase: string }) {
  return <AppText phrase={phrase} variant="note" color="secondaryText" />;
}

const styles = StyleSheet.create({ cover: { height: 170 }, loader: { alignSelf: 'center' } });

import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { asWritten, uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { GalleryAsset } from '@/platform/media/mediaLibrary';
import { Tap } from '@/shell/controls/Tap';
import { showAlert } from '@/shell/dialogs/showAlert';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, SCRIM } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { StepFooter } from '../StepFooter';
import { paddedTimeText } from '../timeText';
import { AssetTile } from './AssetTile';

interface Props {
  selected: GalleryAsset | null;
  isPreparing: boolean;
  onClear: () => void;
  onImport: () => void;
  onNext: () => void;
}

/** In a phone that lies on its side, the files above need the room. */
const LOW_WINDOW = 500;

const announceAutoCut = () => showAlert('AutoCut', 'Esta herramienta estará disponible próximamente en Korvex.');

/** Shows what is selected, and leads on with it. */
export function SelectionPanel({ selected, isPreparing, onClear, onImport, onNext }: Props) {
  useUiLanguage();
  const { theme } = useTheme();
  const isLow = useWindowDimensions().height < LOW_WINDOW;
  const card = [styles.card, isLow && styles.smallCard];
  const detail = selected ? asWritten(paddedTimeText(selected.duration)) : 'Elige un archivo para continuar';
  return (
    <View style={[styles.panel, { backgroundColor: theme.card, borderColor: theme.border }]}>
      <View style={[styles.handle, { backgroundColor: theme.border }]} />
      <View style={[styles.column, isLow && styles.row]}>
        <View style={[styles.head, isLow && styles.texts]}>
          <View aria-live="polite" style={styles.texts}>
            <AppText phrase={selected ? '1 seleccionado' : 'Selecciona un archivo'} weight="bold" />
            <AppText phrase={isPreparing ? 'Preparando' : detail} variant="note" color="secondaryText" />
          </View>
          {selected && (
            <Tap label={uiText('Limpiar')} disabled={isPreparing} onPress={onClear}>
              <AppText phrase="Limpiar" variant="callout" weight="semibold" color="accent" />
            </Tap>
          )}
        </View>
        <View style={styles.strip}>
          {selected && (
            <Tap label={uiText('Quitar selección')} disabled={isPreparing} onPress={onClear} style={card}>
              <AssetTile asset={selected} framed showsTime>
                <View style={styles.remove}>
                  <Icon name="close" size={14} color={ON_FILL} />
                </View>
              </AssetTile>
            </Tap>
          )}
          <Tap
            label={uiText('Agregar video')}
            disabled={isPreparing}
            onPress={onImport}
            style={[card, styles.add, { borderColor: theme.secondaryText }]}
          >
            <Icon name="add" size={20} color={theme.accent} />
            <AppText variant="tiny" color="secondaryText" centered>
              {`${uiText('Agregar')}\n${uiText('video')}`}
            </AppText>
          </Tap>
        </View>
      </View>
      <StepFooter
        other={{ title: 'AutoCut', icon: 'sparkles-outline', onPress: announceAutoCut }}
        next={{
          title: selected ? asWritten(`${uiText('Siguiente')} (1)`) : 'Siguiente',
          busyTitle: 'Preparando',
          busy: isPreparing,
          disabled: !selected || isPreparing,
          onPress: onNext,
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { borderTopLeftRadius: 24, borderTopRightRadius: 24, borderWidth: 1, borderBottomWidth: 0 },
  handle: { alignSelf: 'center', width: 40, height: 4, marginVertical: 8, borderRadius: 2 },
  column: { alignSelf: 'center', gap: 10, width: '100%', maxWidth: 720, paddingHorizontal: 16 },
  row: { flexDirection: 'row' },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1 },
  strip: { flexDirection: 'row', gap: 10 },
  card: { width: 72, height: 72 },
  smallCard: { width: 54, height: 54 },
  add: { alignItems: 'center', justifyContent: 'center', borderRadius: 10, borderWidth: 1, borderStyle: 'dashed' },
  remove: { position: 'absolute', top: 6, right: 6, padding: 3, borderRadius: 10, backgroundColor: SCRIM },
});

import { memo, useCallback } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { GalleryAsset } from '@/platform/media/mediaLibrary';
import { SecondaryButton } from '@/shell/controls/Button';
import { Tap } from '@/shell/controls/Tap';
import { LoadingState } from '@/shell/feedback/LoadState';
import { useAppLayout } from '@/shell/layout/useAppLayout';
import { PagedList } from '@/shell/lists/PagedList';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, VESK_PRIMARY } from '@/shell/theme/palettes';
import type { Load } from '@/state/load';
import { AssetTile } from './AssetTile';

const GAP = 5;
const MARGIN = 12;
const WIDE = 1000;

interface Props {
  load: Load<GalleryAsset>;
  selectedId?: string;
  onPress: (asset: GalleryAsset) => void;
  /** Where the user fills the library by hand. */
  onAdd?: () => Promise<void>;
}

const keyOf = ({ id }: GalleryAsset) => id;

export function GalleryGrid({ load, selectedId, onPress, onAdd }: Props) {
  const { width } = useWindowDimensions();
  const columns = useAppLayout().tablet ? (width >= WIDE ? 6 : 4) : 3;
  const hasItems = load.state === 'ready' && load.items.length > 0;
  const renderItem = useCallback(
    ({ item }: { item: GalleryAsset }) => <Cell asset={item} isSelected={item.id === selectedId} onPress={onPress} />,
    [selectedId, onPress],
  );
  return (
    <PagedList
      key={columns}
      load={load}
      keyOf={keyOf}
      renderItem={renderItem}
      numColumns={columns}
      onEndReachedThreshold={0.5}
      // Files that were just added stand first, and should be seen.
      maintainVisibleContentPosition={{ disabled: true }}
      contentContainerStyle={styles.grid}
      loading={<LoadingState text="Cargando galería..." />}
      empty={{
        icon: 'images-outline',
        title: 'No hay archivos',
        text: 'No encontramos contenido en esta sección.',
        action: onAdd && { title: 'Elegir archivos', onPress: onAdd },
      }}
      footer={
        onAdd && hasItems ? (
          <SecondaryButton title="Elegir más archivos" icon="add" onPress={onAdd} style={styles.add} />
        ) : null
      }
    />
  );
}

interface CellProps {
  asset: GalleryAsset;
  isSelected: boolean;
  onPress: (asset: GalleryAsset) => void;
}

const Cell = memo(function Cell({ asset, isSelected, onPress }: CellProps) {
  return (
    <Tap
      label={asset.filename}
      role="checkbox"
      aria-checked={isSelected}
      onPress={() => onPress(asset)}
      style={styles.cell}
    >
      <AssetTile asset={asset} framed={isSelected} showsTime={asset.mediaType === 'video'}>
        <View style={[styles.circle, isSelected && styles.filled]}>
          {isSelected && (
            <AppText variant="caption" weight="bold" color="onFill">
              1
            </AppText>
          )}
        </View>
      </AssetTile>
    </Tap>
  );
});

const styles = StyleSheet.create({
  grid: { padding: MARGIN - GAP / 2 },
  add: { alignSelf: 'center', marginVertical: 8 },
  cell: { padding: GAP / 2 },
  circle: {
    position: 'absolute',
    top: 7,
    right: 7,
    width: 24,
    height: 24,
    borderRadius: 12,
    borderWidth: 1.5,
    borderColor: ON_FILL,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.25)',
  },
  filled: { backgroundColor: VESK_PRIMARY },
});

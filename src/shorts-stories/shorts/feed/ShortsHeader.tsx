import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { openAddress } from '@/platform/links/openAddress';
import { contentOwnerId } from '@/services/safety/safetyFilter';
import { useUid } from '@/services/session';
import { IconButton } from '@/shell/controls/IconButton';
import { useGoBack } from '@/shell/controls/useGoBack';
import { ShortsIcon } from '@/shell/icons/ShortsIcon';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL } from '@/shell/theme/palettes';
import { ContentSafetyMenu } from '@/widgets/safety-menu/ContentSafetyMenu';
import { isPeerTubeShort, type ShortFeedItem } from '../shortItem';
import { GLASS, SELECTED, textShadow } from '../shortStyles';

interface ShortsHeaderProps {
  item: ShortFeedItem | undefined;
  muted: boolean;
  onMute: (muted: boolean) => void;
  onManage: (id: string) => void;
}

export function ShortsHeader({ item, muted, onMute, onManage }: ShortsHeaderProps) {
  const goBack = useGoBack();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.header, { top: top + 8 }]}>
      <IconButton {...LOOK} icon="chevron-back" label="Volver" onPress={goBack} />
      <View style={styles.brand}>
        <ShortsIcon size={21} color={SELECTED} />
        <AppText role="heading" weight="heavy" color="onFill" style={styles.name}>
          {'KORVEX '}
          <AppText variant="tiny" weight="semibold" color="onFill" phrase="Shorts" style={styles.product} />
        </AppText>
      </View>
      <IconButton
        {...LOOK}
        icon={muted ? 'volume-mute' : 'volume-high'}
        label={muted ? 'Activar sonido' : 'Silenciar'}
        onPress={() => onMute(!muted)}
      />
      {item && <ItemButton key={item.id} item={item} onManage={onManage} />}
    </View>
  );
}

function ItemButton({ item, onManage }: { item: ShortFeedItem; onManage: (id: string) => void }) {
  const uid = useUid();
  if (isPeerTubeShort(item)) {
    const open = () => openAddress(item.externalUrl ?? '').catch(() => undefined);
    return <IconButton {...LOOK} icon="open-outline" label="Abrir en PeerTube" onPress={open} />;
  }
  const ownerId = contentOwnerId(item);
  return ownerId === uid ? (
    <IconButton {...LOOK} icon="ellipsis-horizontal" label="Opciones del short" onPress={() => onManage(item.id)} />
  ) : (
    <View style={styles.button}>
      <ContentSafetyMenu target={{ kind: 'video', id: item.id }} ownerId={ownerId} color={ON_FILL} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    position: 'absolute',
    left: 12,
    right: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    pointerEvents: 'box-none',
  },
  button: { width: 44, height: 44, borderRadius: 22, backgroundColor: GLASS },
  brand: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6, pointerEvents: 'none' },
  name: { letterSpacing: 1.2, ...textShadow },
  product: { textTransform: 'uppercase' },
});

const LOOK = { color: ON_FILL, style: styles.button };

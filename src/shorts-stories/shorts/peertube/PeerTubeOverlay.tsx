import { StyleSheet, View } from 'react-native';
import { viewsText } from '@/i18n/numbers';
import { asWritten, uiText } from '@/i18n/uiText';
import { textOf } from '@/records/fields';
import type { ExternalContentItem } from '@/services/external/contentApi';
import { Tap } from '@/shell/controls/Tap';
import { share } from '@/shell/dialogs/share';
import { Icon } from '@/shell/icons/Icon';
import { ON_FILL, VESK_PRIMARY } from '@/shell/theme/palettes';
import { Action, ActionColumn } from '../overlay/Action';
import { Caption, Creator, SourceLine } from '../overlay/Caption';
import { shortsCount } from '../shortItem';

const PEERTUBE = 'PeerTube';

interface PeerTubeOverlayProps {
  short: ExternalContentItem;
  active: boolean;
  bottom: number;
  onOpenSource: () => unknown;
}

/** The buttons and the caption of a PeerTube short. Nearly all of them lead to its page there. */
export function PeerTubeOverlay({ short, active, bottom, onOpenSource }: PeerTubeOverlayProps) {
  const title = textOf(short.title);
  const url = short.externalUrl;
  const source = `${PEERTUBE} · ${viewsText(short.views, shortsCount)}`;
  const shareShort = () => share({ title, message: `${title}\n${url}`, url }).catch(() => undefined);
  const creator = (
    <Creator
      label="Ver creador en PeerTube"
      picture={
        <View style={styles.tile}>
          <Icon name="play" size={18} color={ON_FILL} />
        </View>
      }
      name={textOf(short.creatorName) || PEERTUBE}
      detail={`${PEERTUBE} · ${uiText('Fuente original')}`}
      onPress={onOpenSource}
    />
  );
  return (
    <>
      <ActionColumn bottom={bottom}>
        <Action
          icon="heart-outline"
          label="Me gusta en PeerTube"
          caption={asWritten(PEERTUBE)}
          onPress={onOpenSource}
        />
        <Action icon="chatbubble-outline" label="Comentarios en PeerTube" caption="Comentar" onPress={onOpenSource} />
        <Action icon="globe-outline" label="Abrir en PeerTube" caption="Ver origen" onPress={onOpenSource} />
        <Action icon="arrow-redo-outline" label="Compartir short" caption="Compartir" onPress={shareShort} />
      </ActionColumn>
      <Caption creator={creator} title={title} description={textOf(short.description)} active={active} bottom={bottom}>
        <Tap role="link" label={source} namedByContent onPress={onOpenSource}>
          <SourceLine start="globe-outline" text={source} end="open-outline" />
        </Tap>
      </Caption>
    </>
  );
}

const styles = StyleSheet.create({
  tile: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: VESK_PRIMARY,
  },
});

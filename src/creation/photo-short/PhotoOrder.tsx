import { StyleSheet, View } from 'react-native';
import { asWritten } from '@/i18n/uiText';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { IconButton } from '@/shell/controls/IconButton';
import { SideScroller } from '@/shell/lists/SideScroller';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { UnreadablePhoto } from '../UnreadablePhoto';

interface PhotoOrderProps {
  photos: readonly string[];
  /** More are on their way. */
  isArriving: boolean;
  readable: Readonly<Record<string, boolean>>;
  disabled: boolean;
  onChange: (photos: readonly string[]) => void;
}

/** The chosen photos, each with the buttons that move and remove it. */
export function PhotoOrder({ photos, isArriving, readable, disabled, onChange }: PhotoOrderProps) {
  const { theme } = useTheme();
  return (
    <SideScroller contentContainerStyle={styles.strip} style={styles.scroll}>
      {photos.map((photo, place) => {
        const others = photos.filter((other) => other !== photo);
        const moveTo = (target: number) => () => onChange([...others.slice(0, target), photo, ...others.slice(target)]);
        return (
          <View key={photo} style={styles.photo}>
            {readable[photo] === false ? (
              <UnreadablePhoto style={styles.picture} />
            ) : (
              <Picture source={photo} style={styles.picture} />
            )}
            <AppText
              phrase={place === 0 ? 'Portada' : asWritten(`${place + 1}`)}
              variant="caption"
              weight="bold"
              centered
            />
            <View style={styles.buttons}>
              <IconButton
                icon="arrow-back"
                label="Mover antes"
                disabled={disabled || place === 0}
                onPress={moveTo(place - 1)}
              />
              <IconButton
                icon="trash-outline"
                label="Eliminar foto"
                disabled={disabled}
                onPress={() => onChange(others)}
              />
              <IconButton
                icon="arrow-forward"
                label="Mover después"
                disabled={disabled || place === others.length}
                onPress={moveTo(place + 1)}
              />
            </View>
          </View>
        );
      })}
      {isArriving && (
        <View style={[styles.picture, styles.arriving, { backgroundColor: theme.field }]}>
          <VeskLoader size="large" />
        </View>
      )}
    </SideScroller>
  );
}

const styles = StyleSheet.create({
  // The row runs to the edges of the page.
  scroll: { flexGrow: 0, marginHorizontal: -16 },
  /** As high as a photo with its buttons, also while the first one is on its way. */
  strip: { gap: 12, minHeight: 192, paddingHorizontal: 16 },
  photo: { gap: 4 },
  picture: { width: 128, height: 128, borderRadius: 16 },
  arriving: { alignItems: 'center', justifyContent: 'center' },
  buttons: { flexDirection: 'row', gap: 4 },
});

import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { textsOf } from '@/records/fields';
import { nameOf, PICTURES } from '@/records/readers';
import type { UserFields } from '@/records/user';
import { Tap } from '@/shell/controls/Tap';
import { Picture } from '@/shell/media/Picture';
import { ON_FILL, VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';
import { AvatarViewer } from './AvatarViewer';
import { PresenceBadge } from './PresenceBadge';
import { useProfilePicture } from './useProfilePicture';

const RING = 1;
const GAP = 3;

/** The round picture of a profile with its presence badge. A press shows it on the whole screen. */
export function ProfileAvatar({ user, size }: { user: UserFields; size: number }) {
  useUiLanguage();
  const { theme } = useTheme();
  const [isOpen, setOpen] = useState(false);
  const picture = useProfilePicture(storedPicture(user));
  const inner = size - 2 * (RING + GAP);
  const ring = { borderRadius: size / 2, borderColor: theme.border, backgroundColor: theme.background };

  return (
    <View>
      <Tap label={uiText('Ver foto de perfil')} onPress={() => setOpen(true)} style={[styles.ring, ring]}>
        <Picture
          source={picture}
          fallback={<Initial user={user} size={inner} fontSize={Math.round(size * 0.35)} />}
          style={circle(inner)}
        />
      </Tap>
      <PresenceBadge user={user} />
      {isOpen && (
        <AvatarViewer
          picture={picture}
          fallback={<Initial user={user} size={180} fontSize={76} />}
          onClose={() => setOpen(false)}
        />
      )}
    </View>
  );
}

function storedPicture(user: UserFields): string {
  const addresses = textsOf(PICTURES.menu.map((name) => user[name]));
  return addresses.map((address) => address.trim()).find(Boolean) ?? '';
}

/** The first letter of the name, for profiles without a picture. */
export function Initial({ user, size, fontSize }: { user: UserFields; size: number; fontSize: number }) {
  return (
    <View style={[styles.disc, circle(size)]}>
      <Text aria-hidden allowFontScaling={false} style={[styles.letter, { fontSize }]}>
        {([...nameOf(user)][0] ?? 'U').toUpperCase()}
      </Text>
    </View>
  );
}

function circle(size: number) {
  return { width: size, height: size, borderRadius: size / 2 };
}

const styles = StyleSheet.create({
  ring: { borderWidth: RING, padding: GAP },
  disc: { alignItems: 'center', justifyContent: 'center', backgroundColor: VESK_PRIMARY },
  letter: { color: ON_FILL, fontWeight: '800' },
});

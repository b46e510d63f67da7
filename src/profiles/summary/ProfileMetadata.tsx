import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { openAddress } from '@/platform/links/openAddress';
import type { UserFields } from '@/records/user';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { Fact } from './Fact';
import { locationOf, websiteOf } from './profileFacts';

/** The person's country and website. */
export function ProfileMetadata({ user }: { user: UserFields }) {
  const [hasFailed, setFailed] = useState(false);
  const location = locationOf(user);
  const website = websiteOf(user);
  if (!location && !website) return null;

  const open = (address: string) => {
    setFailed(false);
    return openAddress(address).catch(() => setFailed(true));
  };
  return (
    <View style={styles.line}>
      {location !== '' && <Fact icon="location-outline">{location}</Fact>}
      {website && (
        <Tap role="link" label={website.address} onPress={() => open(website.address)} style={styles.link}>
          <Fact icon="link-outline" color="accent">
            {website.host}
          </Fact>
        </Tap>
      )}
      {hasFailed && <AppText role="alert" phrase="No se pudo abrir el enlace." variant="note" color="secondaryText" />}
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    alignSelf: 'stretch',
    columnGap: 14,
    rowGap: 4,
  },
  link: { maxWidth: '100%' },
});

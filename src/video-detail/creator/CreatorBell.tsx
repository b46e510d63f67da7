import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { errorCode } from '@/platform/errorCode';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { useWorking } from '@/shell/controls/useWorking';
import { Icon } from '@/shell/icons/Icon';
import { useTheme } from '@/shell/theme/useTheme';
import { hearOfCreator, hearsOfCreator } from './creatorNotifications';
import type { VideoCreator } from './useVideoCreator';

/** Asks to hear of a creator's new videos, which needs a follow. */
export function CreatorBell({ creator, compact }: { creator: VideoCreator; compact: boolean }) {
  const t = useKeyedText();
  const { theme } = useTheme();
  const { creatorId, isFollowing, follow } = creator;
  const [isOn, setIsOn] = useState(false);

  useEffect(() => {
    let live = true;
    hearsOfCreator(creatorId).then(
      (hears) => live && setIsOn(hears),
      (error: unknown) => console.warn('LOAD CREATOR NOTIFICATIONS ERROR:', errorCode(error)),
    );
    return () => {
      live = false;
    };
  }, [creatorId]);

  const { working, run } = useWorking(async () => {
    const wanted = !isFollowing || !isOn;
    if (!isFollowing && !(await follow(true))) return;
    setIsOn(wanted);
    try {
      await hearOfCreator(creatorId, wanted);
    } catch (error) {
      console.warn('CREATOR NOTIFICATION ERROR:', errorCode(error));
      setIsOn(isOn);
    }
  });

  const look = isOn
    ? { borderColor: theme.accentTint, backgroundColor: theme.accentTint }
    : { borderColor: theme.border, backgroundColor: theme.card };
  return (
    <Tap
      label={t('notifications')}
      aria-pressed={isOn}
      busy={working}
      onPress={run}
      style={[styles.bell, compact && styles.compact, look]}
    >
      {working ? (
        <VeskLoader />
      ) : (
        <Icon
          name={isOn ? 'notifications' : 'notifications-outline'}
          size={20}
          color={isOn ? theme.accent : theme.text}
        />
      )}
    </Tap>
  );
}

const styles = StyleSheet.create({
  bell: { width: 44, height: 44, borderWidth: 1, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  compact: { width: 36 },
});

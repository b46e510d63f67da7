import { useRouter } from 'expo-router';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { restoredUid } from '@/services/session';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { saveInvitation } from './pendingInvitation';
import { syncInvitation } from './syncInvitation';

/** Where an invitation link leads: it keeps the code and sends the person on. */
export function InvitationLink({ code }: { code: string }) {
  const router = useRouter();

  useEffect(() => {
    let gone = false;
    const follow = async () => {
      // A code that can't be kept doesn't hold anybody up.
      await saveInvitation(code).then(
        () => void syncInvitation(),
        () => undefined,
      );
      const uid = await restoredUid();
      if (!gone) router.replace(uid ? '/menu/invite-friends' : '/(auth)/register');
    };
    void follow();
    return () => {
      gone = true;
    };
  }, [code, router]);

  return (
    <View style={styles.page}>
      <VeskLoader size="small" />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', justifyContent: 'center' } });

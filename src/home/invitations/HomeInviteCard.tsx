import { LinearGradient } from 'expo-linear-gradient';
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { PrimaryButton } from '@/shell/controls/Button';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { VerifiedBadge } from '@/widgets/people/VerifiedBadge';

const LOOKS = {
  light: { gradient: ['#F3ECFF', '#FAF7FF'], border: '#E8DAFF', eyebrow: '#6D28FF', title: '#231334', text: '#5F5470' },
  dark: { gradient: ['#27183F', '#1D182D'], border: '#493365', eyebrow: '#C9AEFF', title: '#FFFFFF', text: '#BDB3CE' },
} as const;

interface InviteCardProps {
  onClose: () => void;
}

function useInviteCard() {
  useUiLanguage();
  const router = useRouter();
  return { look: LOOKS[useTheme().resolvedMode], invite: () => router.push('/menu/invite-friends') };
}

/** The invitation to bring friends, as a slide of the carousel. */
export function HomeInviteCard({ onClose }: InviteCardProps) {
  const { look, invite } = useInviteCard();
  return (
    <LinearGradient
      colors={look.gradient}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 1 }}
      style={[styles.card, { borderColor: look.border }]}
    >
      <View style={styles.heading}>
        <View style={styles.badge}>
          <VerifiedBadge size={30} temporary />
        </View>
        <AppText phrase="TU COMUNIDAD TE RECOMPENSA" weight="bold" style={[styles.eyebrow, { color: look.eyebrow }]} />
        <IconButton icon="close" label="Cerrar invitación" color={look.text} onPress={onClose} />
      </View>
      <AppText phrase="Invita a 5 amigos" weight="bold" style={[styles.title, { color: look.title }]} />
      <AppText
        phrase="Gana la insignia azul en tu nombre durante 7 días cuando verifiquen sus cuentas."
        variant="note"
        style={[styles.description, { color: look.text }]}
      />
      <PrimaryButton title="Invitar amigos" icon="person-add-outline" iconEnd="arrow-forward" onPress={invite} />
    </LinearGradient>
  );
}

/** The same in one line, for the invite bar. */
export function CompactInviteCard({ onClose }: InviteCardProps) {
  const { look, invite } = useInviteCard();
  const [title, reward] = [uiText('Invita a 5 amigos'), uiText('Gana 7 días de insignia azul')];
  return (
    <LinearGradient colors={look.gradient} style={styles.line}>
      <VerifiedBadge size={30} temporary />
      <Tap label={`${title}. ${reward}`} namedByContent onPress={invite} style={styles.texts}>
        <AppText variant="callout" weight="bold" style={{ color: look.title }}>
          {title}
        </AppText>
        <AppText variant="tiny" style={{ color: look.text }}>
          {reward}
        </AppText>
      </Tap>
      <IconButton icon="close" label="Cerrar invitación" color={look.text} onPress={onClose} />
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginVertical: 14, padding: 18, borderWidth: 1, borderRadius: 20 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 6, marginHorizontal: -6 },
  badge: { width: 42, height: 42, alignItems: 'center', justifyContent: 'center' },
  eyebrow: { flex: 1, fontSize: 9, lineHeight: 13, letterSpacing: 1 },
  title: { marginTop: 8, fontSize: 23, lineHeight: 29, letterSpacing: -0.5 },
  description: { maxWidth: 340, marginTop: 6, marginBottom: 16, lineHeight: 20 },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 68,
    padding: 13,
    borderWidth: 1,
    borderRadius: 18,
    borderColor: '#9B6AE530',
  },
  texts: { flex: 1, gap: 2 },
});

/*
 * Frames a sign-in page in a scrolling card: a top row, the appearance switch, the heading, an
 * invitation reminder when one is waiting, and then the page's own children. The window width
 * picks between two arrangements, with the hero beside the form or the compact brand above it.
 * Palette, language and invitation come from shared hooks and stores, while the page passes in its
 * texts and its busy and notice state.
 */
import { useRouter } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { type ReactNode, useEffect, useRef } from 'react';
import { type ScrollViewInstance, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { FormScroll } from '@/shell/layout/FormScroll';
import { AppText } from '@/shell/text/AppText';
import { useStore } from '@/state/Store';
import { groupInvitation } from '../invitations/groupInvitation';
import { BrandGlow } from '../parts/BrandGlow';
import { AppearanceSwitch } from './AppearanceSwitch';
import { AuthBrand } from './AuthBrand';
import { AuthHero } from './AuthHero';
import { type AuthColors, useAuthAppearance } from './authAppearance';
import { LanguagePicker } from './LanguagePicker';

/**
 * Counted in layout units, and inclusive: 900 is wide, 899 is not. At 900 the padding of 32 on
 * both sides leaves a card of 836, so each half gets a little over 400, and the hero's scene of
 * 300 still fits inside its padding of 40. A lower limit would squeeze that scene.
 */
const WIDE = 900;

interface Props {
  title: string;
  subtitle: string;
  children: ReactNode;
  /** On the registration page a way back to the sign-in stands in the top row. */
  register?: boolean;
  /**
   * Turns off the language picker and the way back while a request runs. The appearance switch
   * stays usable, and the children must lock their own controls.
   */
  busy?: boolean;
  /** Something that was just told beside the main button, which may be out of sight. */
  notice?: object | undefined;
}

/** The frame of the sign-in and registration pages: one column, on wide windows beside a picture of what awaits. */
export function AuthLayout({ title, subtitle, children, register = false, busy = false, notice }: Props) {
  const page = useRef<ScrollViewInstance>(null);
  // Runs after the first render and whenever the notice is another object. The comparison is by
  // identity, so telling the same text again scrolls again only if the caller makes a new object,
  // and one rebuilt on each render would scroll each time.
  useEffect(() => {
    if (notice) page.current?.scrollToEnd();
  }, [notice]);
  // The result is dropped; the call is here so that a language change renders the frame again.
  // AppearanceSwitch and BackToLogin read uiText during render without listening for the language
  // themselves.
  useUiLanguage();
  const { colors, isDark } = useAuthAppearance();
  const isWide = useWindowDimensions().width >= WIDE;
  // The reminder below shows for as long as this store holds a group id.
  const invitation = useStore(groupInvitation);

  // The title doubles as the key of the scroll view, so a new title mounts a fresh one at the top.
  // The children are mounted anew with it and lose their local state; what must survive a step has
  // to live in the page component or in a store.
  return (
    <SafeAreaView style={[styles.page, { backgroundColor: colors.background }]}>
      <StatusBar style={isDark ? 'light' : 'dark'} />
      {/* Each step of a page begins at its top. */}
      <FormScroll key={title} ref={page} contentContainerStyle={[styles.scroll, isWide && styles.wideScroll]}>
        <View
          style={[
            styles.shell,
            isWide && styles.wideShell,
            { borderColor: colors.border, backgroundColor: colors.surface },
          ]}
        >
          {isWide ? <AuthHero /> : <BrandGlow onto={colors.surface} />}
          <View style={[styles.column, isWide && styles.wideColumn]}>
            <View style={styles.topRow}>
              {register ? <BackToLogin colors={colors} busy={busy} /> : isWide && <ProductName colors={colors} />}
              <View style={styles.end}>
                <LanguagePicker color={colors.muted} disabled={busy} />
              </View>
            </View>
            <AppearanceSwitch />
            <View style={styles.content}>
              {!isWide && <AuthBrand />}
              <AppText
                phrase={title}
                role="heading"
                variant="display"
                weight="bold"
                style={[styles.title, !isWide && styles.centered, { color: colors.text }]}
              />
              <AppText
                phrase={subtitle}
                variant="callout"
                style={[styles.subtitle, !isWide && styles.centered, { color: colors.muted }]}
              />
              {invitation.groupId && (
                <View style={[styles.invitation, { borderColor: colors.border }]}>
                  <Icon name="people-outline" size={20} color={colors.accentText} />
                  <AppText
                    phrase="Completa el acceso a tu cuenta para continuar con la invitación."
                    variant="note"
                    style={[styles.invitationText, { color: colors.text }]}
                  />
                </View>
              )}
              {children}
              <View style={styles.promise}>
                <Icon name="shield-checkmark-outline" size={15} color={colors.muted} />
                <AppText
                  phrase="Un acceso seguro. Un mundo por descubrir."
                  variant="caption"
                  style={[styles.promiseText, { color: colors.muted }]}
                />
              </View>
            </View>
          </View>
        </View>
      </FormScroll>
    </SafeAreaView>
  );
}

/**
 * Replaces the registration page instead of pushing, so going back from the sign-in doesn't lead
 * to the form just left.
 */
function BackToLogin({ colors, busy }: { colors: AuthColors; busy: boolean }) {
  const router = useRouter();
  return (
    <Tap
      label={uiText('Volver al inicio de sesión')}
      disabled={busy}
      onPress={() => router.replace('/login')}
      style={styles.back}
    >
      <Icon name="chevron-back" size={18} color={colors.muted} />
      <AppText phrase="Volver" variant="note" weight="semibold" style={{ color: colors.muted }} />
    </Tap>
  );
}

function ProductName({ colors }: { colors: AuthColors }) {
  return (
    <AppText weight="heavy" style={[styles.productName, { color: colors.text }]}>
      Korvex
    </AppText>
  );
}

/**
 * The automatic left margin of "end" keeps the language picker on the right even when nothing
 * stands before it, as on the narrow sign-in page. The content stops at 380 wide; on a window of
 * 390 it gets 390 - 24 - 2 - 44 = 320.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  scroll: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 12 },
  wideScroll: { padding: 32 },
  shell: { width: '100%', maxWidth: 500, borderWidth: 1, borderRadius: 28, overflow: 'hidden' },
  wideShell: { maxWidth: 1120, minHeight: 780, flexDirection: 'row' },
  column: { paddingHorizontal: 22, paddingTop: 8, paddingBottom: 20 },
  wideColumn: { flex: 1, padding: 36 },
  topRow: { minHeight: 40, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  end: { marginLeft: 'auto' },
  back: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  productName: { fontSize: 18, lineHeight: 23 },
  content: { flexGrow: 1, width: '100%', maxWidth: 380, alignSelf: 'center', justifyContent: 'center' },
  title: { marginBottom: 6 },
  subtitle: { marginBottom: 20 },
  centered: { textAlign: 'center' },
  invitation: { flexDirection: 'row', gap: 10, borderWidth: 1, borderRadius: 14, padding: 12, marginBottom: 20 },
  invitationText: { flex: 1 },
  promise: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, marginTop: 20 },
  promiseText: { flexShrink: 1 },
});

import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { logFailure } from '@/platform/errorCode';
import { openAddress } from '@/platform/links/openAddress';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { socialAddress, splitBio } from './bio';
import { Fact } from './Fact';

/** Two lines of the bio. Expanded, it shows the whole text and the links below it. */
export function ProfileBio({ biografia }: { biografia: string }) {
  const t = useKeyedText();
  const { theme } = useTheme();
  const [isExpanded, setExpanded] = useState(false);
  const { text, socialLines } = splitBio(biografia);
  if (!text) return null;

  const toggle = t(isExpanded ? 'show_less' : 'show_more');
  return (
    <View style={styles.bio}>
      <AppText variant="callout" numberOfLines={isExpanded ? undefined : 2} centered style={styles.text}>
        {text}
      </AppText>
      <Tap label={toggle} aria-expanded={isExpanded} onPress={() => setExpanded(!isExpanded)} style={styles.toggle}>
        <AppText variant="tiny" weight="bold" color="accent">
          {toggle}
        </AppText>
        <Icon name={isExpanded ? 'chevron-up' : 'chevron-down'} size={12} color={theme.accent} />
      </Tap>
      {isExpanded && [...new Set(socialLines)].map((line) => <SocialLine key={line} line={line} />)}
    </View>
  );
}

function SocialLine({ line }: { line: string }) {
  const address = socialAddress(line);
  const open = () => address && openAddress(address).catch((error: unknown) => logFailure('OPEN LINK', error));
  return (
    <Tap role="link" label={line} disabled={!address} onPress={open} style={styles.link}>
      <Fact icon="link-outline" color="accent">
        {line}
      </Fact>
    </Tap>
  );
}

const styles = StyleSheet.create({
  bio: { alignItems: 'center', width: '100%', maxWidth: 560 },
  text: { alignSelf: 'stretch' },
  toggle: { flexDirection: 'row', alignItems: 'center', gap: 3, minHeight: 24 },
  link: { maxWidth: '100%', minHeight: 44, justifyContent: 'center' },
});

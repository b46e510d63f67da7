import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';

const LONGEST_PLAIN = 150;
/** The first half of an emoji, where the cut has gone through one. */
const HALF_CHARACTER = /[\uD800-\uDBFF]$/;

/** A comment's text. A long one is cut until the user asks for more. */
export function CommentContent({ text }: { text: string }) {
  useUiLanguage();
  const [isExpanded, setExpanded] = useState(false);
  const isLong = text.length > LONGEST_PLAIN;
  const toggle = isExpanded ? 'Mostrar menos' : 'Ver más';
  return (
    <>
      <AppText variant="callout">
        {isLong && !isExpanded ? `${text.slice(0, LONGEST_PLAIN).replace(HALF_CHARACTER, '')}...` : text}
      </AppText>
      {isLong && (
        <Tap label={uiText(toggle)} onPress={() => setExpanded(!isExpanded)} style={styles.toggle}>
          <AppText phrase={toggle} variant="note" weight="semibold" color="accent" />
        </Tap>
      )}
    </>
  );
}

const styles = StyleSheet.create({ toggle: { alignSelf: 'flex-start', paddingVertical: 4 } });

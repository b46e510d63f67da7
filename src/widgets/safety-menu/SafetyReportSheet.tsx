import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import type { SafetySubject, SafetyTarget } from '@/services/safety/safetyTarget';
import { useUid } from '@/services/session';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { OpenedSheet } from '@/shell/sheets/openSheet';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { ReportSheet, type ReportType } from '../report/ReportSheet';
import { reportAndSpare, spareText, thankForReport } from './reportAndSpare';

const TYPES: Record<SafetyTarget['kind'], ReportType> = {
  video: 'video',
  promotion: 'video',
  youtube: 'youtube',
  post: 'post',
  comment: 'comment',
  reply: 'comment',
  profile: 'channel',
};

interface SafetyReportSheetProps extends OpenedSheet {
  subject: SafetySubject;
  onSent?: () => void;
}

/** The report sheet with a checkbox that also hides the video or blocks its author. */
export function SafetyReportSheet({ subject, onSent, sheet, onClose }: SafetyReportSheetProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const uid = useUid();
  const [spare, setSpare] = useState(false);
  const text = spareText(subject, uid);
  const send = async (reason: string) => {
    await reportAndSpare(subject, reason, spare);
    if (onSent) onSent();
    else thankForReport(subject);
  };
  return (
    <ReportSheet
      sheet={sheet}
      type={TYPES[subject.target.kind]}
      onSubmit={send}
      onClose={onClose}
      extraContent={
        text && (
          <Tap
            role="checkbox"
            label={uiText(text)}
            aria-checked={spare}
            onPress={() => setSpare(!spare)}
            style={styles.line}
          >
            <Icon
              name={spare ? 'checkbox' : 'square-outline'}
              size={22}
              color={spare ? theme.primary : theme.secondaryText}
            />
            <AppText phrase={text} variant="callout" weight="medium" style={styles.text} />
          </Tap>
        )
      }
    />
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 44, paddingHorizontal: 4 },
  text: { flex: 1 },
});

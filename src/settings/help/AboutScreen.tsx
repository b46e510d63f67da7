import { useKeyedText } from '@/i18n/useKeyedText';
import { ABOUT_CLOSING_LINE } from '@/platform/buildSettings';
import { Card } from '../kit/Card';
import { MenuSection } from '../kit/MenuSection';
import { NoteBox } from '../kit/NoteBox';
import { Footnote, Intro, SettingsPage } from '../kit/SettingsPage';
import { TextBlock } from '../kit/textRows';

export function AboutScreen() {
  const t = useKeyedText();
  return (
    <SettingsPage title={t('about_title')}>
      <Intro icon="play" title={t('about_app_name')} text={t('about_version')} />
      <Card>
        <TextBlock icon="information-circle-outline" title={t('about_what_is_title')} text={t('about_description')} />
      </Card>
      <Card>
        <TextBlock icon="sparkles-outline" title={t('about_mission_title')} text={t('about_mission_text')} />
      </Card>
      <MenuSection title={t('about_values_title')}>
        <TextBlock icon="people-outline" title={t('about_value_1_title')} text={t('about_value_1_text')} />
        <TextBlock icon="bulb-outline" title={t('about_value_2_title')} text={t('about_value_2_text')} />
        <TextBlock icon="shield-outline" title={t('about_value_3_title')} text={t('about_value_3_text')} />
      </MenuSection>
      <NoteBox icon="heart-outline" text={t('about_footer_text')} />
      <Footnote text={ABOUT_CLOSING_LINE} />
    </SettingsPage>
  );
}

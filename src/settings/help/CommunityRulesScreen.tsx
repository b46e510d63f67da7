import { useKeyedText } from '@/i18n/useKeyedText';
import { MenuSection } from '../kit/MenuSection';
import { NoteBox } from '../kit/NoteBox';
import { Footnote, Intro, SettingsPage } from '../kit/SettingsPage';
import { CrossedRow, TextBlock } from '../kit/textRows';

export function CommunityRulesScreen() {
  const t = useKeyedText();
  return (
    <SettingsPage title={t('community_title')}>
      <Intro icon="people-outline" title={t('community_main_title')} text={t('community_intro')} />
      <MenuSection title={t('community_principles_title')}>
        <TextBlock
          icon="heart-outline"
          title={t('community_principle_1_title')}
          text={t('community_principle_1_text')}
        />
        <TextBlock
          icon="shield-checkmark-outline"
          title={t('community_principle_2_title')}
          text={t('community_principle_2_text')}
        />
        <TextBlock
          icon="people-circle-outline"
          title={t('community_principle_3_title')}
          text={t('community_principle_3_text')}
        />
      </MenuSection>
      <MenuSection title={t('community_prohibited_title')} destructive>
        <CrossedRow text={t('community_rule_1')} />
        <CrossedRow text={t('community_rule_2')} />
        <CrossedRow text={t('community_rule_3')} />
        <CrossedRow text={t('community_rule_4')} />
        <CrossedRow text={t('community_rule_5')} />
      </MenuSection>
      <MenuSection title={t('community_consequences_title')}>
        <TextBlock
          icon="warning-outline"
          title={t('community_consequences_title')}
          text={t('community_consequences_text')}
        />
      </MenuSection>
      <NoteBox icon="flag-outline" title={t('community_report_title')} text={t('community_report_text')} />
      <Footnote text={t('community_footer')} />
    </SettingsPage>
  );
}

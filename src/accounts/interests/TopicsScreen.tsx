/*
 * Lets a person pick topics in the second step of the interests and saves them with the categories
 * of the first. The selection lives in a draft store: a tap writes to the store, the screen
 * renders from it, and each section receives the whole list. Saving and skipping go through one
 * hook, whose `running` locks the taps and the way back while a write is under way.
 */
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useDraft } from '@/services/drafts';
import { PrimaryButton } from '@/shell/controls/Button';
import { useGoBack } from '@/shell/controls/useGoBack';
import { showAlert } from '@/shell/dialogs/showAlert';
import { useStore } from '@/state/Store';
import { toggled } from '@/state/toggled';
import { TOPICS } from '../stepDrafts';
import { type Interest, SECTIONS } from './catalogue';
import { InterestsPage } from './InterestsPage';
import { tidyIds } from './interestsService';
import { SelectionHead } from './SelectionHead';
import { SelectionStatus } from './SelectionStatus';
import { TopicSection } from './TopicSection';
import { useInterestsStep } from './useInterestsStep';

/**
 * The texts below spell this number out ("3 temas", "/3", "Mínimo 3", "tres o más"), so they have
 * to change along with it.
 */
const ENOUGH = 3;
/**
 * Kept outside the component so that each render passes `useDraft` the same array.
 */
const NONE: readonly string[] = [];

/** `categories`: the ids chosen on the step before, joined by commas. */
export function TopicsScreen({ categories }: { categories: string }) {
  useUiLanguage();
  const goBack = useGoBack('/interests');
  const { running, skip, save } = useInterestsStep();
  const selection = useDraft(TOPICS, NONE);
  const selectedTopics = useStore(selection);
  const count = selectedTopics.length;
  const isEnough = count >= ENOUGH;
  const isBusy = running !== null;

  const handleToggleTopic = ({ id }: Interest) => {
    // Builds on the store's present value, not on the rendered `selectedTopics`, so a second tap
    // before the next render doesn't undo the first. Taps during a write are ignored, which keeps
    // the chips in line with what is being saved.
    if (!isBusy) selection.set(toggled(selection.get(), id));
  };
  const handleBack = () => {
    if (!isBusy) goBack();
  };
  const handleComplete = () => {
    // 'music,gaming' gives two ids. An empty parameter splits into [''], which `tidyIds` reduces
    // to an empty list, so it ends in the alert and not in a save without categories. The minimum
    // of topics isn't checked here; the button is disabled until it is met.
    const chosen = tidyIds(categories.split(','));
    if (chosen.length > 0) return save(chosen, selectedTopics);
    showAlert('Categorías no disponibles', 'Regresa al paso anterior y selecciona al menos una categoría.');
  };

  return (
    <InterestsPage
      step={2}
      onBack={handleBack}
      onSkip={skip}
      busy={isBusy}
      skipping={running === 'skip'}
      pill={{ text: 'ÚLTIMO PASO' }}
      title="Cuéntanos qué te gusta más"
      subtitle="Selecciona algunos temas para afinar tus recomendaciones desde el primer día."
      info={
        isEnough
          ? {
              icon: 'checkmark-circle',
              title: 'Ya tienes una buena selección',
              text: 'Podrás cambiar estos intereses cuando quieras desde tu perfil.',
            }
          : {
              icon: 'sparkles',
              title: 'Elige al menos 3 temas',
              text: 'Con tres o más temas podremos personalizar mejor tu contenido.',
            }
      }
      button={
        <PrimaryButton
          title="Empezar a explorar"
          iconEnd="arrow-forward"
          busy={running === 'save'}
          busyTitle="Guardando..."
          disabled={!isEnough || running === 'skip'}
          onPress={handleComplete}
        />
      }
      footer="Paso 2 de 2 · Podrás cambiarlo después"
    >
      <SelectionStatus
        title={
          isEnough
            ? uiText('{{value0}} temas seleccionados', { value0: count })
            : uiText('Elige al menos 3 temas · {{value0}}/3', { value0: count })
        }
        subtitle="Puedes seleccionar todos los que quieras"
        enough={isEnough}
        count={count}
      />
      <SelectionHead title="Elige tus temas" caption="Mínimo 3" />
      {SECTIONS.map((section) => (
        <TopicSection
          key={section.title}
          title={section.title}
          emoji={section.emoji}
          topics={section.topics}
          selectedTopics={selectedTopics}
          onToggleTopic={handleToggleTopic}
        />
      ))}
    </InterestsPage>
  );
}

import { useRouter } from 'expo-router';
import { useState } from 'react';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { PrimaryButton } from '@/shell/controls/Button';
import { toggled } from '@/state/toggled';
import { CategoryGrid } from './CategoryGrid';
import { CATEGORIES, type Category } from './catalogue';
import { InterestsPage } from './InterestsPage';
import { SelectionHead } from './SelectionHead';
import { SelectionStatus } from './SelectionStatus';
import { useInterestsStep } from './useInterestsStep';

export function InterestsScreen() {
  useUiLanguage();
  const router = useRouter();
  const { running, skip } = useInterestsStep();
  const [selectedCategories, setSelectedCategories] = useState<string[]>([]);
  const count = selectedCategories.length;
  const isBusy = running !== null;

  const handleToggleCategory = ({ id }: Category) => {
    if (!isBusy) setSelectedCategories((selection) => toggled(selection, id));
  };
  const handleContinue = () =>
    router.push({ pathname: '/interests/topics', params: { categories: selectedCategories.join(',') } });

  return (
    <InterestsPage
      step={1}
      onSkip={skip}
      busy={isBusy}
      skipping={running === 'skip'}
      pill={{ icon: 'sparkles', text: 'PERSONALIZA TU EXPERIENCIA' }}
      title="¿Qué te interesa?"
      subtitle="Elige las categorías que más disfrutas. Usaremos tus elecciones para mostrarte contenido más relevante."
      info={{
        icon: 'sparkles-outline',
        title: 'Esto mejora tus recomendaciones',
        text: 'Podrás cambiar tus preferencias cuando quieras desde tu perfil.',
      }}
      button={
        <PrimaryButton
          title="Continuar"
          iconEnd="arrow-forward"
          disabled={count === 0 || isBusy}
          onPress={handleContinue}
        />
      }
      footer="Paso 1 de 2 · Solo tomará unos segundos"
    >
      <SelectionStatus
        title={statusTitle(count)}
        subtitle="Puedes elegir todas las que quieras"
        enough={count > 0}
        count={count > 0 ? count : null}
      />
      <SelectionHead title="Categorías" caption="Toca para seleccionar" />
      <CategoryGrid
        categories={CATEGORIES}
        selectedCategories={selectedCategories}
        onToggleCategory={handleToggleCategory}
      />
    </InterestsPage>
  );
}

function statusTitle(count: number): string {
  if (count === 0) return uiText('Selecciona al menos una categoría');
  return count === 1
    ? uiText('1 categoría seleccionada')
    : uiText('{{value0}} categorías seleccionadas', { value0: count });
}

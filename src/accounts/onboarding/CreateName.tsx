/*
 * Asks for the display name and moves on to the username page once it is saved; when nobody is
 * signed in, it stays.
 */
import { useRouter } from 'expo-router';
import { OneFieldStep } from './OneFieldStep';
import { saveDisplayName } from './olderSteps';

export function CreateName() {
  const router = useRouter();
  return (
    <OneFieldStep
      title="¿Cómo quieres que te llamen?"
      placeholder="Nombre visible"
      button="Continuar"
      onSubmit={async (name) => {
        if (await saveDisplayName(name)) router.replace('/create-username');
      }}
    />
  );
}

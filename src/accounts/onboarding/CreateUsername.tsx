/*
 * Asks for the username and opens the tabs once it is saved. The keyboard neither capitalises nor
 * corrects, since usernames are no ordinary words.
 */
import { useRouter } from 'expo-router';
import { OneFieldStep } from './OneFieldStep';
import { saveUsername } from './olderSteps';

export function CreateUsername() {
  const router = useRouter();
  return (
    <OneFieldStep
      title="Crea tu apodo"
      placeholder="@usuario"
      button="Finalizar"
      input={{ autoCapitalize: 'none', autoCorrect: false }}
      onSubmit={async (username) => {
        if (await saveUsername(username)) router.replace('/(tabs)');
      }}
    />
  );
}

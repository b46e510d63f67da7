import { showRewardedTrial } from '@/platform/ads/rewardedAd';
import { newUuid } from '@/platform/device/uuid';
import { logFailure } from '@/platform/errorCode';
import { countOf, type Fields, fieldsOf, textOf } from '@/records/fields';
import { requireSameUser } from '@/services/session';
import { Store } from '@/state/Store';
import { adminRequest } from '../adminRequest';
import { isRefusal } from '../changes';
import { type RewardReceipt, readReceipt, storeReceipt } from './rewardReceipt';

interface TestCoinWallet {
  balance: number;
  /** The ads completed towards the next payment. */
  progress: number;
}

interface TrialState {
  wallet: TestCoinWallet | null;
  receipt: RewardReceipt | null;
  /** A phrase that tells how the last attempt went. */
  message: string;
}

function walletOf(answer: Fields): TestCoinWallet {
  const { balance, progress } = fieldsOf(answer.wallet);
  return { balance: countOf(balance), progress: countOf(progress) };
}

const cancel = (sessionId: string) => adminRequest({ op: 'rewardCancel', sessionId, requestId: newUuid() });

/** One user's trial of rewarded ads, for as long as its section is shown. The server counts and pays. */
export class RewardTrial {
  readonly state = new Store<TrialState>({ wallet: null, receipt: null, message: '' });
  readonly #uid: string;
  #isShown = false;
  /** It stays while a start that failed is tried again. */
  #startId?: string;

  constructor(uid: string) {
    this.#uid = uid;
  }

  /** Loads the wallet, and a reward that is still to be recorded. Returns the function that ends the trial. */
  open(): () => void {
    this.#isShown = true;
    Promise.all([adminRequest({ op: 'rewardStatus' }, walletOf), readReceipt(this.#uid)]).then(
      ([wallet, receipt]) => this.state.update({ wallet, receipt }),
      (error: unknown) => this.#fail(error, 'No se pudo completar'),
    );
    return () => {
      this.#isShown = false;
    };
  }

  /** Shows one ad and records its reward. While a reward is still to be recorded, it does only that. */
  async attempt(): Promise<void> {
    this.state.update({ message: '' });
    try {
      const receipt = this.state.get().receipt ?? (await this.#earn());
      if (receipt) await this.#record(receipt);
    } catch (error) {
      this.#fail(error, this.#explain(error));
    }
  }

  async #earn(): Promise<RewardReceipt | null> {
    this.#startId ??= newUuid();
    const session = await adminRequest({ op: 'rewardStart', platform: 'android', requestId: this.#startId });
    this.#startId = undefined;
    const sessionId = textOf(session.sessionId);

    let storing: Promise<void> | undefined;
    // At once, not when the ad closes: the app may be ended while the ad is still on screen.
    const keepReceipt = () => {
      const receipt = { sessionId, requestId: newUuid() };
      this.state.update({ receipt });
      storing = storeReceipt(this.#uid, receipt);
    };
    try {
      if (!this.#isShown || !(await showRewardedTrial(textOf(session.adUnitId), keepReceipt))) {
        await cancel(sessionId);
        this.state.update({ message: 'El anuncio se cerró sin recompensa. Tu progreso se conserva.' });
      }
    } catch (error) {
      await cancel(sessionId).catch(() => {});
      throw error;
    }
    await storing;
    return this.state.get().receipt;
  }

  async #record(receipt: RewardReceipt): Promise<void> {
    requireSameUser(this.#uid);
    const wallet = await adminRequest({ op: 'rewardComplete', ...receipt }, walletOf);
    await storeReceipt(this.#uid, null);
    const message = wallet.progress === 0 ? 'Se añadieron 10 monedas de prueba.' : 'Anuncio completo registrado.';
    this.state.set({ wallet, receipt: null, message });
  }

  #explain(error: unknown): string {
    if (isRefusal(error, 'resource-exhausted')) return 'Se alcanzó el límite diario de pruebas.';
    return this.state.get().receipt
      ? 'La recompensa está pendiente. Pulsa Reintentar para guardarla.'
      : 'No hay un anuncio disponible ahora. Inténtalo nuevamente.';
  }

  #fail(error: unknown, message: string): void {
    logFailure('REWARD TRIAL', error);
    this.state.update({ message });
  }
}

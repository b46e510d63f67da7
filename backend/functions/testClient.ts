import { deleteApp, type FirebaseApp, initializeApp } from 'firebase/app';
import { connectAuthEmulator, initializeAuth, inMemoryPersistence, signInWithEmailAndPassword } from 'firebase/auth';
import { connectFirestoreEmulator, type Firestore, getFirestore } from 'firebase/firestore';
import { connectFunctionsEmulator, getFunctions, httpsCallable } from 'firebase/functions';
import { connectStorageEmulator, type FirebaseStorage, getStorage } from 'firebase/storage';
import { LOCAL_BUCKET_SUFFIX, LOCAL_KEY_PREFIX, LOCAL_PROJECT, type NewAccount, type Project } from '../project.ts';
import { type Backend, startBackend } from '../server.ts';

const PASSWORD = 'correct horse';

export interface Person {
  readonly uid: string;
  readonly db: Firestore;
  readonly storage: FirebaseStorage;
  call(name: string, data?: unknown): Promise<unknown>;
}

/** A backend in memory, and people who use it through the real client SDK. */
export class TestBackend {
  readonly #backend: Backend;
  readonly #apps: FirebaseApp[] = [];
  readonly project: Project;

  private constructor(backend: Backend) {
    this.#backend = backend;
    this.project = backend.projects.get(LOCAL_PROJECT);
  }

  static async start(): Promise<TestBackend> {
    return new TestBackend(await startBackend({ port: 0, data: ':memory:', control: false }));
  }

  get origin(): string {
    return this.#backend.origin;
  }

  async signIn(uid: string, account: Partial<NewAccount> = {}): Promise<Person> {
    const email = account.email ?? `${uid}@example.com`;
    await this.project.accounts.create({ uid, email, password: PASSWORD, verified: true, ...account });
    const app = this.#openApp(uid);
    const auth = initializeAuth(app, { persistence: inMemoryPersistence });
    connectAuthEmulator(auth, this.origin, { disableWarnings: true });
    await signInWithEmailAndPassword(auth, email, PASSWORD);
    return this.#personOf(app, uid);
  }

  /** Somebody who is not signed in. */
  visitor(): Person {
    return this.#personOf(this.#openApp('visitor'), '');
  }

  async stop(): Promise<void> {
    await Promise.all(this.#apps.map(deleteApp));
    await this.#backend.close();
  }

  #openApp(name: string): FirebaseApp {
    const app = initializeApp(
      {
        apiKey: LOCAL_KEY_PREFIX + LOCAL_PROJECT,
        projectId: LOCAL_PROJECT,
        storageBucket: LOCAL_PROJECT + LOCAL_BUCKET_SUFFIX,
      },
      `${name} ${this.#apps.length}`,
    );
    this.#apps.push(app);
    return app;
  }

  #personOf(app: FirebaseApp, uid: string): Person {
    const { hostname, port } = new URL(this.origin);
    const db = getFirestore(app);
    connectFirestoreEmulator(db, hostname, Number(port));
    const functions = getFunctions(app);
    connectFunctionsEmulator(functions, hostname, Number(port));
    const storage = getStorage(app);
    connectStorageEmulator(storage, hostname, Number(port));
    return {
      uid,
      db,
      storage,
      call: async (name, data) => (await httpsCallable(functions, name)(data)).data,
    };
  }
}

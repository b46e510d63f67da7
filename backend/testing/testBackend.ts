import { deleteApp, type FirebaseApp, initializeApp } from 'firebase/app';
import {
  type Auth,
  connectAuthEmulator,
  initializeAuth,
  inMemoryPersistence,
  signInWithEmailAndPassword,
  type User,
} from 'firebase/auth';
import { connectFirestoreEmulator, type Firestore, getFirestore } from 'firebase/firestore';
import { connectFunctionsEmulator, getFunctions, httpsCallable } from 'firebase/functions';
import { connectStorageEmulator, type FirebaseStorage, getStorage } from 'firebase/storage';
import type { NewAccount } from '../auth/accounts.ts';
import { LOCAL_BUCKET_SUFFIX, LOCAL_KEY_PREFIX, LOCAL_PROJECT, type Project } from '../project.ts';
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
    return new TestBackend(await startBackend({ port: 0, data: ':memory:', control: true }));
  }

  get origin(): string {
    return this.#backend.origin;
  }

  /** Somebody with a client of his own. */
  async signIn(uid: string, account: Partial<NewAccount> = {}): Promise<Person> {
    const app = this.#openApp(uid);
    const auth = initializeAuth(app, { persistence: inMemoryPersistence });
    connectAuthEmulator(auth, this.origin, { disableWarnings: true });
    await this.enter(auth, uid, account);
    return this.#personOf(app, uid);
  }

  /** Signs a client in. The account is made when there is none, with a verified address unless it says otherwise. */
  async enter(auth: Auth, uid: string, account: Partial<NewAccount> = {}): Promise<User> {
    const { accounts } = this.project;
    const { email } =
      accounts.get(uid) ??
      (await accounts.create({ uid, email: `${uid}@example.com`, password: PASSWORD, verified: true, ...account }));
    return (await signInWithEmailAndPassword(auth, email, PASSWORD)).user;
  }

  /** Stores media as this person's upload and tells its "gs://" address. */
  async upload(uid: string, contentType: string, bytes: Uint8Array<ArrayBuffer>): Promise<string> {
    const { uploadUrl, uri } = this.project.objects.grant({ uid, contentType, size: bytes.length, label: 'media' });
    const { ok } = await fetch(uploadUrl, { method: 'PUT', headers: { 'Content-Type': contentType }, body: bytes });
    if (!ok) throw new Error('The upload was refused.');
    return uri;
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

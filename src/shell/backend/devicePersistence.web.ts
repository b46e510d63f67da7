export { browserLocalPersistence as devicePersistence } from 'firebase/auth';

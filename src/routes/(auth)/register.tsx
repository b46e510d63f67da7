export { RegisterScreen as default } from '@/accounts/registration/RegisterScreen';

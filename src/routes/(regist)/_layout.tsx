export { RegistLayout as default } from '@/features/auth/registration/RegistLayout';

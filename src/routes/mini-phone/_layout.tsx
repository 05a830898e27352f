export { MiniPhoneLayout as default } from '@/features/mini-phone/navigator/MiniPhoneLayout';

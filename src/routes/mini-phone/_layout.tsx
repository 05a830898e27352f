export { MiniPhoneLayout as default } from '@/features/phone-navigator/MiniPhoneLayout';

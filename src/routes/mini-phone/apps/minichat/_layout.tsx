export { MinichatLayout as default } from '@/features/mini-phone/minichat/MinichatLayout';

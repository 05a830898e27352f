export { NestedStack as default } from '@/shell/NestedStack';

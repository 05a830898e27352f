import { CreationFormHeader } from '@/features/creation-kit/form/CreationFormHeader';
import { EmptyState } from '@/ui/display/EmptyState';

/** A crop page that was opened by its address alone, say after a reload: no pick gave it a picture. */
export function NothingToCrop({ title }: { title: string }) {
  return (
    <>
      <CreationFormHeader title={title} />
      <EmptyState icon="image-off-outline" text="没有要裁剪的图片，请返回重新选择" />
    </>
  );
}

import { CreationFormHeader } from '@/features/creation-kit/form/CreationFormHeader';
import { EmptyState } from '@/ui/display/EmptyState';

/** Shown when a crop page has no image, for example after a browser reload. */
export function NothingToCrop({ title }: { title: string }) {
  return (
    <>
      <CreationFormHeader title={title} />
      <EmptyState icon="image-off-outline" text="没有要裁剪的图片，请返回重新选择" />
    </>
  );
}

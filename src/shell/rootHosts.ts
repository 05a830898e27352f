import type { ComponentType } from 'react';
import { AnnouncementModalHost } from '@/features/announcements/modal/AnnouncementModalHost';
import { DevTools } from '@/features/dev-tools/DevTools';
import { MediaPickerHost } from '@/features/media/picker/host/MediaPickerHost';
import { VideoPlayerHost } from '@/features/media/video/VideoPlayerHost';
import { VersionCheck } from '@/features/updates/VersionCheck';
import { NetworkRetryIndicator } from '@/ui/chrome/NetworkRetryIndicator';
import { ActionSheetHost } from '@/ui/overlays/actionSheet/ActionSheetHost';
import { OverlayCoveringRouteBridge } from '@/ui/overlays/covering/OverlayCoveringRouteBridge';
import { DialogProvider } from '@/ui/overlays/dialog/DialogProvider';
import { ImageGalleryHost } from '@/ui/overlays/gallery/ImageGalleryHost';
import { PageSheetHost } from '@/ui/overlays/pageSheet/PageSheetHost';
import { ReportDialog } from '@/ui/overlays/report/ReportDialog';
import { FullscreenTextEditorHost } from '@/ui/overlays/textEditor/FullscreenTextEditorHost';
import { MessageSnackbar } from '@/ui/overlays/toast/MessageSnackbar';
import { TourHost } from '@/ui/overlays/tour/TourHost';

/** What the root layout mounts once over the pages, from the lowest to the topmost. */
export const ROOT_HOSTS: Record<string, ComponentType> = {
  VersionCheck,
  DialogProvider,
  AnnouncementModalHost,
  ActionSheetHost,
  ReportDialog,
  ImageGalleryHost,
  VideoPlayerHost,
  MediaPickerHost,
  PageSheetHost,
  OverlayCoveringRouteBridge,
  FullscreenTextEditorHost,
  TourHost,
  MessageSnackbar,
  NetworkRetryIndicator,
  ApiEnvBanner: DevTools.ApiEnv.Banner,
};

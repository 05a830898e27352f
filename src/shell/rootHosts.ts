import type { ComponentType } from 'react';
import { AnnouncementModalHost } from '@/features/announcements/modal/AnnouncementModalHost';
import { useAnnouncementModalStore } from '@/features/announcements/useAnnouncementModalStore';
import { DevTools } from '@/features/dev-tools/DevTools';
import { MediaPickerHost } from '@/features/media/picker/host/MediaPickerHost';
import { useMediaPickerStore } from '@/features/media/picker/useMediaPickerStore';
import { useFullScreenVideo } from '@/features/media/video/useFullScreenVideo';
import { VideoPlayerHost } from '@/features/media/video/VideoPlayerHost';
import { VersionCheck } from '@/features/updates/VersionCheck';
import { NetworkRetryIndicator } from '@/ui/chrome/NetworkRetryIndicator';
import { ActionSheetHost } from '@/ui/overlays/actionSheet/ActionSheetHost';
import { closeActionSheet } from '@/ui/overlays/actionSheet/useActionSheetStore';
import { OverlayCoveringRouteBridge } from '@/ui/overlays/covering/OverlayCoveringRouteBridge';
import { DialogProvider } from '@/ui/overlays/dialog/DialogProvider';
import { closeDialog } from '@/ui/overlays/dialog/useDialogStore';
import { ImageGalleryHost } from '@/ui/overlays/gallery/ImageGalleryHost';
import { useImageGallery } from '@/ui/overlays/gallery/useImageGallery';
import { PageSheetHost } from '@/ui/overlays/pageSheet/PageSheetHost';
import { usePageSheetStore } from '@/ui/overlays/pageSheet/usePageSheetStore';
import { ReportDialog } from '@/ui/overlays/report/ReportDialog';
import { useReportDialogStore } from '@/ui/overlays/report/useReportDialogStore';
import { FullscreenTextEditorHost } from '@/ui/overlays/textEditor/FullscreenTextEditorHost';
import { useFullscreenTextEditorStore } from '@/ui/overlays/textEditor/useFullscreenTextEditorStore';
import { MessageSnackbar } from '@/ui/overlays/toast/MessageSnackbar';
import { useMessageStore } from '@/ui/overlays/toast/useMessageStore';
import { TourHost } from '@/ui/overlays/tour/TourHost';
import { useTourStore } from '@/ui/overlays/tour/useTourStore';

type RootHost = {
  Host: ComponentType;
  /** Closes the host's overlay if it fails to render. */
  dismiss?: () => void;
};

/** The components that are rendered above the pages, for example to show dialogs and toasts. */
export const ROOT_HOSTS: Record<string, RootHost> = {
  versionCheck: { Host: VersionCheck },
  dialog: { Host: DialogProvider, dismiss: closeDialog },
  announcements: {
    Host: AnnouncementModalHost,
    dismiss: () => useAnnouncementModalStore.getState().hide(),
  },
  actionSheet: { Host: ActionSheetHost, dismiss: closeActionSheet },
  report: { Host: ReportDialog, dismiss: () => useReportDialogStore.getState().hideDialog() },
  gallery: { Host: ImageGalleryHost, dismiss: () => useImageGallery.getState().close() },
  video: { Host: VideoPlayerHost, dismiss: () => useFullScreenVideo.getState().close() },
  mediaPicker: { Host: MediaPickerHost, dismiss: () => useMediaPickerStore.getState().close() },
  pageSheet: { Host: PageSheetHost, dismiss: () => usePageSheetStore.getState().dismiss() },
  coveringRoute: { Host: OverlayCoveringRouteBridge },
  textEditor: {
    Host: FullscreenTextEditorHost,
    dismiss: () => useFullscreenTextEditorStore.getState().cancel(),
  },
  tour: { Host: TourHost, dismiss: () => useTourStore.setState({ tour: null }) },
  toast: { Host: MessageSnackbar, dismiss: () => useMessageStore.getState().hideMessage() },
  networkRetry: { Host: NetworkRetryIndicator },
  serverBanner: { Host: DevTools.ApiEnv.Banner },
};

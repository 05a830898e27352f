import {
  type FullscreenTextEditorOptions,
  type FullscreenTextEditorResult,
  useFullscreenTextEditorStore,
} from './useFullscreenTextEditorStore';

export const fullscreenTextEditor = {
  open: (options: FullscreenTextEditorOptions): Promise<FullscreenTextEditorResult> =>
    useFullscreenTextEditorStore.getState().open(options),
  dismiss: (): void => useFullscreenTextEditorStore.getState().cancel(),
};

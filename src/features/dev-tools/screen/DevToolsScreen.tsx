import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { showFailure } from '@/platform/server/showFailure';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { useTheme } from '@/ui/theme/useTheme';
import { DevTools } from '../DevTools';
import { ApiEnvView } from './ApiEnvView';
import { type DevToolsPage, DevToolsView, resolveHeaderTitle } from './devToolsPages';
import { HomeView } from './HomeView';
import { InfoView } from './InfoView';
import { StorageEditView } from './StorageEditView';
import { StorageListView } from './StorageListView';
import { VersionUpdateView } from './VersionUpdateView';

const HOME: DevToolsPage = { view: DevToolsView.Home };

export function DevToolsScreen() {
  const { colors } = useTheme();
  const authData = useGlobalAuthStore((state) => state.authData);
  const [page, setPage] = useState(HOME);
  const [searchText, setSearchText] = useState('');

  /** Opens the next view, unless the developer has left this one in the meantime. */
  const openPage = (next: DevToolsPage) => setPage((shown) => (shown === page ? next : shown));
  const showKeys = () => openPage({ view: DevToolsView.StorageList });
  const goHome = () => {
    setPage(HOME);
    setSearchText('');
  };

  const openKey = (key: string) => {
    DevTools.storage.get(key).then(
      (value) =>
        openPage({
          view: DevToolsView.StorageEdit,
          entry: { key, value: value ?? '', isNew: false },
        }),
      (error) => showFailure(error, '读取失败'),
    );
  };
  const createKey = () =>
    openPage({ view: DevToolsView.StorageEdit, entry: { key: '', value: '', isNew: true } });

  const views: Record<DevToolsView, () => ReactNode> = {
    [DevToolsView.Home]: () => <HomeView onOpen={(view) => openPage({ view })} />,
    [DevToolsView.StorageList]: () => (
      <StorageListView
        searchText={searchText}
        onSearch={setSearchText}
        onCreate={createKey}
        onOpen={openKey}
      />
    ),
    [DevToolsView.StorageEdit]: () =>
      page.entry && <StorageEditView entry={page.entry} onDone={showKeys} />,
    [DevToolsView.EnvInfo]: () => <InfoView items={DevTools.collectEnvInfo()} />,
    [DevToolsView.AccountInfo]: () => <InfoView items={DevTools.collectAccountInfo(authData)} />,
    [DevToolsView.VersionUpdate]: () => <VersionUpdateView />,
    [DevToolsView.ApiEnv]: () => <ApiEnvView />,
  };
  const goBack = page.entry ? showKeys : goHome;

  return (
    <View style={[styles.screen, { backgroundColor: colors.chatListBg }]}>
      <ScreenHeader
        title={resolveHeaderTitle(page.view, page.entry?.isNew === true)}
        onBackPress={page === HOME ? undefined : goBack}
      />
      {views[page.view]()}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });

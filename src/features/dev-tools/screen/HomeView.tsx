import { STORAGE_PACKAGE } from '../info/infoItems';
import { DevToolsView } from './devToolsPages';
import { ActionRow, RowGroup } from './RowGroup';

const ROWS = [
  {
    view: DevToolsView.StorageList,
    title: '本地 Storage',
    hint: `浏览 / 编辑 / 删除 ${STORAGE_PACKAGE}`,
  },
  { view: DevToolsView.EnvInfo, title: '环境信息', hint: '域名、版本、OTA、API 等' },
  { view: DevToolsView.ApiEnv, title: '服务环境', hint: '切换 API：跟随构建 / 预发 / 生产' },
  {
    view: DevToolsView.VersionUpdate,
    title: '版本更新状态',
    hint: '闲时下载、Ready、最近检测结果',
  },
  {
    view: DevToolsView.AccountInfo,
    title: '当前账号',
    hint: 'user_id、角色、能量等（不含 token）',
  },
];

export function HomeView({ onOpen }: { onOpen: (view: DevToolsView) => void }) {
  return (
    <RowGroup>
      {ROWS.map(({ view, title, hint }) => (
        <ActionRow key={view} title={title} hint={hint} opensView onPress={() => onOpen(view)} />
      ))}
    </RowGroup>
  );
}

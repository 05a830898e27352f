import { copyWithNotice } from '@/ui/overlays/toast/copyWithNotice';
import { type DevToolsInfoItem, formatInfoItemsText } from '../info/infoItems';
import { BarButton, BottomBar } from './BottomBar';
import { InfoList } from './InfoList';

export function InfoView({ items }: { items: readonly DevToolsInfoItem[] }) {
  return (
    <>
      <InfoList items={items} />
      <BottomBar>
        <BarButton
          mode="contained"
          label="复制全部"
          onPress={() => copyWithNotice(formatInfoItemsText(items))}
        />
      </BottomBar>
    </>
  );
}

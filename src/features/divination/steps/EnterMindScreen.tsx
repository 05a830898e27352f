import { Text } from 'react-native';
import { env } from '@/platform/env/env';
import { divinationConfig } from '../session/divinationConfig';
import { CalmingStep } from './CalmingStep';
import { TextBold } from './TextBold';

const MIN_SECONDS = env.IS_DEBUG ? 1 : 7;

export function EnterMindScreen() {
  return (
    <CalmingStep
      stepNumber={1}
      stepTitle="进入心境"
      nextRoute="/focus-matter"
      instructionImage={divinationConfig.images.background['enter-mind']}
      buttons={[
        {
          tooltipText: '闭眼随背景音乐呼吸，感到平静后松开按钮。',
          bgmSource: divinationConfig.audios.bgm['enter-mind'],
        },
      ]}
      rule={{
        minRequiredDuration: MIN_SECONDS,
        minRequiredMessage: `请至少按住 ${MIN_SECONDS} 秒，以进入安定心境`,
        randomWarningMessage: '感受到你的心绪仍在波动，请再次按住按钮，让心静下来。',
        cacheKey: 'EnterMindScreen',
      }}
      stepDescriptions={[
        <Text key="place">
          <TextBold>选择安静、整洁的场所</TextBold>
          （避开厕所、嘈杂区域等），手机尽量开启勿扰模式，减少外界干扰。
        </Text>,
        <Text key="breath">
          洗净双手，
          <TextBold>闭上双眼、调整呼吸</TextBold>
          ，让心绪沉静下来，与宇宙能量建立连接。
        </Text>,
      ]}
    />
  );
}

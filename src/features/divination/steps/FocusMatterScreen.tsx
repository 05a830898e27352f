import { Text } from 'react-native';
import { env } from '@/platform/env/env';
import { divinationConfig } from '../session/divinationConfig';
import { CalmingStep } from './CalmingStep';
import { TextBold } from './TextBold';

const MIN_SECONDS = env.IS_DEBUG ? 1 : 17;

export function FocusMatterScreen() {
  return (
    <CalmingStep
      stepNumber={2}
      stepTitle="专注所问"
      nextRoute="/start-divination"
      instructionImage={divinationConfig.images.background['focus-matter']}
      buttons={[
        {
          tooltipText: '闭眼随背景音乐默念你的问题，心念澄明后松开按钮。',
          bgmSource: divinationConfig.audios.bgm['focus-matter'],
        },
      ]}
      rule={{
        minRequiredDuration: MIN_SECONDS,
        minRequiredMessage: `请至少按住 ${MIN_SECONDS} 秒，以完成专注`,
        randomWarningMessage: '请再专注一些，你的心念可能需要更多时间与问题共鸣。',
        cacheKey: 'FocusMatterScreen',
      }}
      stepDescriptions={[
        <Text key="focus">
          将意念集中在你要问的事上，
          {/* The word joiners keep the range on one line. */}
          <TextBold>{'在心中默念问题约 17\u2060～\u206077 秒'}</TextBold>。
        </Text>,
        <Text key="calm">
          <TextBold>摒除杂念</TextBold>
          ，让心念与所问之事产生共鸣。
        </Text>,
      ]}
    />
  );
}

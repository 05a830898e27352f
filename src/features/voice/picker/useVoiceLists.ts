import { useEffect } from 'react';
import {
  VOICE_MATERIAL_DEFAULT_PAGE_SIZE,
  type VoiceMaterial,
  VoiceMaterialSource,
} from '@/shared/speech/voice-material';
import { useCursorPagination } from '@/ui/list/useCursorPagination';
import { apiVoiceMaterialsGetList, type VoiceMaterialsQuery } from '../api';

export type VoiceFilters = { keyword: string; gender: string; ageGroup: string };

export const NO_FILTER = 'all';

/** Loads both libraries from the start, so that the user can switch tabs without waiting. */
export function useVoiceLists({ keyword, gender, ageGroup }: VoiceFilters) {
  const official = useVoiceList('加载官方音色失败', {
    source: VoiceMaterialSource.Official,
    keyword,
    gender: gender === NO_FILTER ? undefined : gender,
    age_group: ageGroup === NO_FILTER ? undefined : ageGroup,
  });
  const own = useVoiceList('加载我的音色失败', { source: VoiceMaterialSource.User, keyword });

  // On mount, this merges with the first requests of the lists.
  useEffect(() => {
    official.refresh();
    own.refresh();
  }, [keyword, gender, ageGroup]);
  return { official, own };
}

function useVoiceList(errorMessagePrefix: string, query: VoiceMaterialsQuery) {
  return useCursorPagination({
    loadData: async (cursor?: string) => {
      const params = { ...query, cursor };
      const { items, nullRows = 0 } = await apiVoiceMaterialsGetList({ params });
      return { items, pageSize: VOICE_MATERIAL_DEFAULT_PAGE_SIZE - nullRows };
    },
    getCursor: (voice: VoiceMaterial) => voice.voice_material_id,
    errorMessagePrefix,
  });
}

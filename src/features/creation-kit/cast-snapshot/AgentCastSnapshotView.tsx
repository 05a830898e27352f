import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SkitCharacterType } from '@/shared/chat/sessions';
import { skitCastPersonaJsonToMarkdown } from '@/shared/creation/markdown';
import { isSkitPlayerSelfSlot, resolveSkitCharacterDisplayName } from '@/shared/creation/skit/cast';
import { SKIT_PLAYER_LABEL, type SkitCharacterCard, UserGender } from '@/shared/creation/types';
import { trimText } from '@/shared/util/text';
import { HintBanner } from '@/ui/chrome/HintBanner';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { DARK_THEME } from '@/ui/theme/theme';
import { CastPortrait } from './CastPortrait';

export type CastSnapshot = {
  card: SkitCharacterCard;
  role?: string;
  characterType?: SkitCharacterType;
  /** The id of the member's cast slot. */
  characterId?: string;
};

export function AgentCastSnapshotView({ card, role, characterType, characterId }: CastSnapshot) {
  const { bottom } = useSafeAreaInsets();
  const { userFields, profile } = card;
  const name = resolveSkitCharacterDisplayName({ id: characterId, card });
  const isPlayer = characterType === SkitCharacterType.Player;
  return (
    <ScrollViewExt contentContainerStyle={[styles.page, { paddingBottom: bottom + 24 }]}>
      {characterId !== undefined && isSkitPlayerSelfSlot(characterId) && (
        <HintBanner message="该剧本下，你将扮演你自己" style={styles.hint} />
      )}
      <CastPortrait name={name} portraitUrl={userFields.portrait_url} />
      <SnapshotField label="角色名称" value={name} />
      {isPlayer && <SnapshotField label="参演身份" value={SKIT_PLAYER_LABEL} />}
      {trimText(role) !== '' && <SnapshotField label="角色定位" value={role} />}
      <SnapshotField label="简介" value={userFields.introduction} multiline />
      <SnapshotField label="性别" value={formatCastGenderLabel(userFields.gender)} />
      <SnapshotField label="年龄" value={profile.年龄} />
      <SnapshotField label="人设" value={skitCastPersonaJsonToMarkdown(profile)} multiline />
    </ScrollViewExt>
  );
}

function SnapshotField({
  label,
  value,
  multiline = false,
}: {
  label: string;
  value?: string;
  multiline?: boolean;
}) {
  return (
    <View style={styles.field}>
      <Text style={styles.label}>{label}</Text>
      <Text selectable style={[styles.value, multiline && styles.longValue]}>
        {trimText(value) || '—'}
      </Text>
    </View>
  );
}

function formatCastGenderLabel(gender: UserGender): string {
  if (gender === UserGender.Male) return '男';
  return gender === UserGender.Female ? '女' : '未设置';
}

const { colors } = DARK_THEME;

const styles = StyleSheet.create({
  page: { gap: 16, paddingHorizontal: 16, paddingTop: 12 },
  hint: { marginHorizontal: 0 },
  field: { gap: 8 },
  label: { fontSize: 13, lineHeight: 18, color: colors.textSecondaryOnLight },
  value: {
    paddingHorizontal: 12,
    paddingVertical: 12,
    borderRadius: 12,
    fontSize: 15,
    lineHeight: 22,
    color: colors.onSurface,
    backgroundColor: colors.surface,
    overflow: 'hidden',
  },
  longValue: { lineHeight: 24 },
});

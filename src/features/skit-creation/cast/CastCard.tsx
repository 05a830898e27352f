import { StyleSheet, Text, View } from 'react-native';
import { STANDING_PORTRAIT_ASPECT_RATIO } from '@/features/creation-kit/cast-snapshot/standingPortrait';
import {
  isPlayerSlot,
  isSkitPlayerSelfSlot,
  resolveSkitCharacterDisplayName,
} from '@/shared/creation/skit/cast';
import {
  SKIT_PLAYER_LABEL,
  SKIT_PLAYER_SELF_LABEL,
  type SkitCastSlot,
} from '@/shared/creation/types';
import { trimText } from '@/shared/util/text';
import { Icon, type MaterialIconName } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { BottomScrimGradient } from '@/ui/media/BottomScrimGradient';
import { ImageExt } from '@/ui/media/ImageExt';
import { resolveImageAddress } from '@/ui/media/resolveImageAddress';
import { DARK_THEME } from '@/ui/theme/theme';
import { CharacterIntroEdit } from './CharacterIntroEdit';
import { CharacterNameEdit } from './CharacterNameEdit';
import { CharacterRoleEdit } from './CharacterRoleEdit';

export const CAST_CARD_WIDTH = 128;

// Dark enough for small text on a light portrait, but soft at the top, where faces may be.
const BAR_COLORS = ['rgba(0,0,0,0)', 'rgba(0,0,0,0.65)', 'rgba(0,0,0,0.8)'] as const;
const BAR_LOCATIONS = [0, 0.2, 1] as const;

type CastCardProps = {
  slot: SkitCastSlot;
  onOpenActions: (slot: SkitCastSlot) => void;
  onRemove: (slot: SkitCastSlot) => void;
};

/** A cast member with its texts for this story, which the user can edit. */
export function CastCard({ slot, onOpenActions, onRemove }: CastCardProps) {
  const { id, card } = slot;
  const { portrait_url } = card.userFields;
  const name = resolveSkitCharacterDisplayName(slot);
  const role = trimText(slot.role);
  const introduction = trimText(card.userFields.introduction);
  const isPlayer = isPlayerSlot(slot);
  const isSelf = isSkitPlayerSelfSlot(slot);
  const openActions = () => onOpenActions(slot);

  return (
    <View style={styles.card}>
      <PressableExt
        accessibilityLabel={[name, isPlayer && SKIT_PLAYER_LABEL, role, introduction]
          .filter(Boolean)
          .join('，')}
        onPress={openActions}
        style={styles.portrait}
      >
        {resolveImageAddress(portrait_url) ? (
          <ImageExt
            uri={portrait_url}
            contentFit="cover"
            accessibilityLabel={`${name}肖像`}
            style={StyleSheet.absoluteFill}
          />
        ) : (
          <Icon name="account" size={56} color={colors.textMuted} />
        )}
      </PressableExt>
      <CornerBadge
        icon="pencil"
        label={`编辑或替换${name}`}
        onPress={openActions}
        style={styles.left}
      />
      {isPlayer ? (
        <Text style={[styles.player, isSelf && styles.self]}>{SKIT_PLAYER_LABEL}</Text>
      ) : (
        <CornerBadge
          icon="close"
          label={`移除${name}`}
          onPress={() => onRemove(slot)}
          style={styles.right}
        />
      )}
      <BottomScrimGradient
        pointerEvents="box-none"
        colors={BAR_COLORS}
        locations={BAR_LOCATIONS}
        style={styles.bar}
      >
        {!isSelf && (
          <CharacterIntroEdit characterId={id} introduction={introduction} nickname={name} />
        )}
        <CharacterNameEdit
          characterId={id}
          nickname={trimText(card.userFields.nickname)}
          emptyLabel={isPlayer ? SKIT_PLAYER_SELF_LABEL : undefined}
        />
        {!isSelf && <CharacterRoleEdit characterId={id} role={role} nickname={name} />}
      </BottomScrimGradient>
    </View>
  );
}

type CornerBadgeProps = {
  icon: MaterialIconName;
  label: string;
  onPress: () => void;
  style: { left: number } | { right: number };
};

function CornerBadge({ icon, label, onPress, style }: CornerBadgeProps) {
  return (
    <PressableExt
      accessibilityLabel={label}
      onPress={onPress}
      style={({ pressed }) => [styles.corner, style, pressed && styles.pressed]}
    >
      <View style={styles.badge}>
        <Icon name={icon} size={14} color={colors.onSurface} />
      </View>
    </PressableExt>
  );
}

const { colors } = DARK_THEME;

const styles = StyleSheet.create({
  card: {
    width: CAST_CARD_WIDTH,
    aspectRatio: STANDING_PORTRAIT_ASPECT_RATIO,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  portrait: { ...StyleSheet.absoluteFill, alignItems: 'center', paddingTop: 40 },
  corner: {
    position: 'absolute',
    top: 0,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  left: { left: 0 },
  right: { right: 0 },
  badge: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: 'rgba(0, 0, 0, 0.55)',
  },
  player: {
    position: 'absolute',
    top: 12,
    right: 10,
    paddingHorizontal: 8,
    borderRadius: 10,
    fontSize: 12,
    lineHeight: 20,
    fontWeight: '600',
    color: '#06302B',
    backgroundColor: '#2DD4BF',
    overflow: 'hidden',
  },
  self: { color: colors.onSurface, backgroundColor: 'rgba(255, 255, 255, 0.24)' },
  bar: { paddingTop: 20 },
  pressed: { opacity: 0.6 },
});

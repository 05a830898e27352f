import { memo } from 'react';
import { StyleSheet, Text } from 'react-native';
import { AgentCastSnapshotPanel } from '@/features/creation-kit/cast-snapshot/AgentCastSnapshotPanel';
import { STANDING_PORTRAIT_ASPECT_RATIO } from '@/features/creation-kit/cast-snapshot/standingPortrait';
import { CREATION_FORM_PAGE_PAD } from '@/features/creation-kit/form/creationFormSharedStyles';
import { FormSection } from '@/features/creation-kit/form/FormSection';
import { useSkitCreateStore } from '@/features/creation-kit/stores/useSkitCreateStore';
import { Icon } from '@/ui/controls/Icon';
import { PressableExt } from '@/ui/controls/PressableExt';
import { ScrollViewExt } from '@/ui/controls/ScrollViewExt';
import { DARK_THEME } from '@/ui/theme/theme';
import { CAST_CARD_WIDTH, CastCard } from './CastCard';
import { listShownCast } from './castRules';
import { askToRemoveMember, useCastActions } from './useCastActions';

export const CharactersSection = memo(function CharactersSection() {
  const slots = useSkitCreateStore(({ draft }) => draft.profile.characters);
  const { openCastPicker, openActions, snapshot, closeSnapshot } = useCastActions();
  return (
    <FormSection title="参演角色" required>
      <ScrollViewExt
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.scroll}
        contentContainerStyle={styles.row}
      >
        {listShownCast(slots).map((slot) => (
          <CastCard
            key={slot.id}
            slot={slot}
            onOpenActions={openActions}
            onRemove={askToRemoveMember}
          />
        ))}
        <PressableExt
          accessibilityLabel="添加角色"
          onPress={() => openCastPicker()}
          style={({ pressed }) => [styles.add, pressed && styles.pressed]}
        >
          <Icon name="plus" size={24} color={colors.textSecondaryOnLight} />
          <Text style={styles.addText}>添加角色</Text>
        </PressableExt>
      </ScrollViewExt>
      <AgentCastSnapshotPanel snapshot={snapshot} onClose={closeSnapshot} />
    </FormSection>
  );
});

const { colors } = DARK_THEME;

const styles = StyleSheet.create({
  // Lets the cards scroll to the edges of the screen.
  scroll: { flexGrow: 0, marginHorizontal: -CREATION_FORM_PAGE_PAD },
  row: { gap: 12, paddingHorizontal: CREATION_FORM_PAGE_PAD },
  add: {
    width: CAST_CARD_WIDTH,
    aspectRatio: STANDING_PORTRAIT_ASPECT_RATIO,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.chipIdleBorder,
    borderRadius: 12,
  },
  addText: { fontSize: 13, lineHeight: 18, color: colors.textSecondaryOnLight },
  pressed: { opacity: 0.6 },
});

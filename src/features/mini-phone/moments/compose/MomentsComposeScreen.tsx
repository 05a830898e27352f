import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LoginGate, LoginGateEntry } from '@/platform/session/LoginGate';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { POST_CONFIG } from '@/shared/social/post';
import { routerBackOrReplace } from '@/ui/chrome/routerBackOrReplace';
import { KeyboardAwareScrollViewExt } from '@/ui/controls/KeyboardAwareScrollViewExt';
import { PressableExt } from '@/ui/controls/PressableExt';
import { TextInputExt } from '@/ui/controls/TextInputExt';
import { useTheme } from '@/ui/theme/useTheme';
import { MomentsMediaGrid } from './MomentsMediaGrid';
import { useMomentsCompose } from './useMomentsCompose';

const POST_BUTTON_COLOR = '#07C160';

/** Asks guests to sign in first, so that they don't write a post that they can't publish. */
export function MomentsComposeScreen() {
  const isAuthenticated = useGlobalAuthStore((state) => state.isAuthenticated);
  useEffect(() => {
    if (isAuthenticated) return;
    LoginGate.ensure({ entry: LoginGateEntry.RouteGuard, onSuccess: '/moments-compose' });
  }, [isAuthenticated]);
  return isAuthenticated && <MomentsComposer />;
}

function MomentsComposer() {
  const { colors } = useTheme();
  const insets = useSafeAreaInsets();
  const composer = useMomentsCompose();
  const isDisabled = !composer.isPostable || composer.isPosting;
  return (
    <View style={[styles.page, { paddingTop: insets.top, backgroundColor: colors.surface }]}>
      <View style={styles.bar}>
        <PressableExt onPress={() => routerBackOrReplace()} style={styles.cancel}>
          <Text style={[styles.label, { color: colors.onSurface }]}>取消</Text>
        </PressableExt>
        <PressableExt
          accessibilityLabel="发表"
          disabled={isDisabled}
          loading={composer.isPosting}
          loadingColor="#FFFFFF"
          onPress={composer.post}
          hitSlop={6}
          style={({ pressed }) => [
            styles.post,
            isDisabled && styles.disabled,
            pressed && styles.pressed,
          ]}
        >
          <Text style={[styles.label, styles.postLabel]}>发表</Text>
        </PressableExt>
      </View>
      <KeyboardAwareScrollViewExt
        style={styles.page}
        contentContainerStyle={[styles.body, { paddingBottom: insets.bottom + 24 }]}
      >
        <TextInputExt.Native
          multiline
          accessibilityLabel="这一刻的想法"
          placeholder="这一刻的想法..."
          maxLength={POST_CONFIG.MAX_LENGTH}
          editable={!composer.isPosting}
          value={composer.text}
          onChangeText={composer.setText}
          style={styles.input}
        />
        <MomentsMediaGrid
          media={composer.media}
          disabled={composer.isPosting}
          onAdd={composer.addMedia}
          onRemove={composer.removeMedia}
        />
      </KeyboardAwareScrollViewExt>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 56,
    paddingHorizontal: 16,
  },
  cancel: { minWidth: 44, height: 44, justifyContent: 'center' },
  post: {
    height: 32,
    paddingHorizontal: 16,
    borderRadius: 16,
    justifyContent: 'center',
    backgroundColor: POST_BUTTON_COLOR,
  },
  postLabel: { color: '#FFFFFF', fontWeight: '600' },
  label: { fontSize: 17, lineHeight: 24 },
  disabled: { opacity: 0.45 },
  pressed: { opacity: 0.6 },
  body: { gap: 12, paddingHorizontal: 16, paddingTop: 8 },
  input: {
    minHeight: 120,
    padding: 0,
    fontSize: 17,
    lineHeight: 24,
    textAlignVertical: 'top',
  },
});

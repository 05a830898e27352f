import { useIsFocused } from 'expo-router';
import { View } from 'react-native';
import { useUserProfile } from '@/platform/user/useUserProfile';
import {
  formatBirthtimeDisplay,
  formatInterestsDisplay,
  formatRelationshipStatusLabel,
  parseInterests,
  stringifyInterests,
} from '@/shared/account/registration';
import { FN_NOOP } from '@/shared/util/timing';
import { PageOpening } from '@/ui/chrome/PageOpening';
import { ScreenHeader } from '@/ui/chrome/ScreenHeader';
import { GENDER_OPTIONS, INTEREST_OPTIONS, RELATIONSHIP_OPTIONS } from '../../registration/options';
import { styles } from '../accountStyles';
import { EditType } from '../EditType';
import { DateEditDialog } from '../editors/DateEditDialog';
import { MultiSelectGridEditDialog } from '../editors/MultiSelectGridEditDialog';
import { OptionGridEditDialog } from '../editors/OptionGridEditDialog';
import { showGenderPicker } from '../editors/showGenderPicker';
import { TimeEditDialog } from '../editors/TimeEditDialog';
import { WeChatTextEditModal } from '../editors/WeChatTextEditModal';
import { WeChatSettingRow } from '../settings/WeChatSettingRow';
import { ProfileAvatar } from './ProfileAvatar';
import { useProfileEdit } from './useProfileEdit';

export function EditProfileScreen() {
  const { user, isLoading, refresh, updateUser, uploadAvatar, isUploadingAvatar } =
    useUserProfile();
  const edit = useProfileEdit(updateUser);
  const isFocused = useIsFocused();
  if (isLoading && !user) return <PageOpening title="编辑资料" loadingTip="加载中…" />;

  const row = (type: EditType, label: string, value = user?.[type]) => (
    <WeChatSettingRow
      label={label}
      value={value}
      // If the profile has failed to load, a tap loads it again.
      onPress={() => (user ? edit.open(type) : refresh())}
      isLast={type === EditType.INTERESTS}
    />
  );
  const editorProps = (type: EditType, title: string) => ({
    visible: edit.isEditing(type),
    // Another page can cover this one, for example after a tap on a notification.
    isSuspended: !isFocused,
    title,
    initialValue: user?.[type],
    onConfirm: (value: string) => edit.save({ [type]: value }),
    onCancel: edit.close,
  });

  return (
    <View style={styles.screen}>
      <ScreenHeader title="编辑资料" />
      <View style={styles.group}>
        <WeChatSettingRow
          label="头像"
          tall
          valueNode={<ProfileAvatar user={user} isChanging={isUploadingAvatar} />}
          onPress={() => !isUploadingAvatar && uploadAvatar().catch(FN_NOOP)}
        />
        {row(EditType.NICKNAME, '昵称')}
        <WeChatSettingRow
          label="性别"
          value={GENDER_OPTIONS.find(({ value }) => value === user?.gender)?.label}
          onPress={() =>
            user ? showGenderPicker({ onSelect: (gender) => edit.save({ gender }) }) : refresh()
          }
          isLast
        />
      </View>
      <View style={styles.group}>
        {row(EditType.BIRTHDAY, '阳历生日')}
        {row(EditType.BIRTHTIME, '出生时刻', formatBirthtimeDisplay(user?.birthtime))}
        {row(EditType.CHINESE_NAME, '真实姓名')}
        {row(EditType.BIRTHPLACE, '出生地')}
        {row(
          EditType.RELATIONSHIP_STATUS,
          '关系状态',
          formatRelationshipStatusLabel(user?.relationship_status),
        )}
        {row(EditType.INTERESTS, '兴趣', formatInterestsDisplay(user?.interests))}
      </View>

      <WeChatTextEditModal {...editorProps(EditType.NICKNAME, '设置昵称')} />
      <WeChatTextEditModal {...editorProps(EditType.CHINESE_NAME, '设置真实姓名')} />
      <WeChatTextEditModal {...editorProps(EditType.BIRTHPLACE, '设置出生地')} />
      <DateEditDialog
        {...editorProps(EditType.BIRTHDAY, '选择阳历生日')}
        maximumDate={new Date()}
      />
      <TimeEditDialog {...editorProps(EditType.BIRTHTIME, '选择出生时刻')} />
      <OptionGridEditDialog
        {...editorProps(EditType.RELATIONSHIP_STATUS, '选择关系状态')}
        options={RELATIONSHIP_OPTIONS}
      />
      <MultiSelectGridEditDialog
        {...editorProps(EditType.INTERESTS, '选择兴趣')}
        initialValue={parseInterests(user?.interests)}
        onConfirm={(interests) => edit.save({ interests: stringifyInterests(interests) })}
        options={INTEREST_OPTIONS}
      />
    </View>
  );
}
